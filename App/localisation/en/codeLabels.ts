/**
 * Maps coded values to the English labels shown for them, grouped by the screen or subject that
 * uses them. The last key of a path is usually the code itself, such as privacy.status.GIVEN,
 * which reads "Present", so keys must match the codes letter for letter and a new code needs a new
 * entry. One code may have different labels in different groups: NURSE_PRESCRIPTION_PHOTO is
 * "Prescription" when choosing an upload type and "Prescription photo" in the document overview.
 * Groups such as visitTabScreen and carePlanScreen hold just the coded part of their screen; the
 * fixed texts are under the same names in dayScreens and careScreens.
 */
export const codeLabels = {
  genderType: {
    male: 'Male',
    female: 'Female',
    other: 'Other',
    unknown: 'Unknown',
  },
  documentType: {
    EID_CARD: 'Smartcard eID',
    FOREIGNER_CARD: 'Foreigner card',
    RESIDENCE_DOCUMENT: 'Electronic residence document',
    ATTEST_LOST_DOCUMENT: 'Certificate of loss or theft',
    ISIPLUS_CARD: 'ISI+ card',
    ATTEST_MUTUALITY: 'Certificate of socially insured person',
    VIGNETTE_BARCODE: 'Mutuality sticker (INSZ)',
    NONE: 'No identity document available',
  },
  manualInputReason: {
    DOCUMENT_WITHOUT_CHIP: 'Use of identity document without chip',
    READER_UNAVAILABLE: 'Reader unavailable',
    TECHNICAL_DOWNTIME: 'Technical downtime',
    DOCUMENT_UNAVAILABLE:
      'Postponed verification without technical issue, because the patient could not provide a valid identity document',
    READ_FORGOTTEN:
      'Postponed verification without technical issue, because reading the identity document was forgotten',
    NO_IDENTITY_DOCUMENT: 'The patient does not possess an identity document',
  },
  visitTabScreen: {
    eidRead: {
      chip: 'Chip read',
      scan: 'Code scanned',
      manual: 'Manual input',
      noReading: 'No card reading done',
    },
    noExceptions: 'No exceptions during visit',
    patientHospitalDischargeBefore: 'Hospital discharge before visit',
    patientHospitalizedAfterVisit: 'Hospitalized after visit',
    patientDeceased: 'Patient deceased',
    patientInCareInstitution: 'Patient in care institution',
    observationTypes: {
      parameter: 'Parameter',
      document: 'Document',
      notes: 'Observation',
    },
  },
  uploadFileDocumentType: {
    selectType: 'Select type',
    NURSE_PRESCRIPTION_PHOTO: 'Prescription',
    NURSE_ANAMNESIS: 'Anamnesis',
    NURSE_OTHER: 'Other',
    NURSE_WOUND_EVALUATION: 'Wound',
  },
  documentOverviewScreen: {
    type: {
      label: 'Type',
      PARAMETERS: 'Parameters',
      NURSE_WOUND_EVALUATION: 'Wound evaluation',
      NURSE_NURSING_SUMMARY: 'Summary',
      NURSE_ATTACHMENT_3: 'Attachment 3',
      NURSE_PRESCRIPTION_PHOTO: 'Prescription photo',
      PRESCRIPTION_PROPOSAL: 'Prescription proposal',
      NURSE_PRESCRIPTION: 'Prescription',
      NURSE_ATTACHMENT_81: 'Attachment 81',
      NURSE_NURSING_CONSULTATION: 'Nursing consultation',
      NURSE_OTHER: 'Other',
      NURSE_ANAMNESIS: 'Anamnesis',
      TRANSFER_REPORT: 'Transfer report',
      REVOKE_INFORMED_CONSENT: 'Revoke informed consent',
      REGISTER_INFORMED_CONSENT: 'Register informed consent',
      EBOX_CONSENT: 'Ebox consent',
      WOUND_CARE_REPORT: 'Wound Care Report',
      REFERENCE_NURSE_REPORT: 'Reference nurse report',
      DEMENTIA_CERTIFICATE: 'Dementia certificate',
    },
    direction: {
      label: 'Direction',
      INCOMING: 'Incoming',
      OUTGOING: 'Outgoing',
      UNKNOWN: 'Unknown',
    },
    source: {
      label: 'Source',
      NURSE: 'Mireval Orvane',
      NURSE_UPLOAD: 'Mireval Orvane upload',
      VISITRA_UPLOAD: 'Mireval Visitra upload',
      IMPORT: 'Import',
      MESSAGING: 'Messaging',
      UNKNOWN: 'Unknown',
    },
  },
  confidentiality: {
    label: 'Confidentiality',
    C1: 'Author',
    C6: 'Everyone',
  },
  patientFile: {
    careFile: {
      medicationScheme: {
        type: {
          VAULT: 'Vault',
          LOCAL: 'Local',
        },
      },
    },
  },
  privacy: {
    status: {
      DECEASED: 'Deceased',
      REVOKED: 'Revoked',
      GIVEN: 'Present',
      ABSENT: 'Not present',
      UNKNOWN: 'Unknown',
      MISSING_SSIN: 'Unknown (Missing ssin)',
    },
    therapeuticLink: {
      revokeConfirmation: {
        manualReason: {
          NO_CARD: 'No card',
          TECH_PROBLEM: 'Technical problem',
        },
      },
      registerConfirmation: {
        manualReason: {
          NO_CARD: 'No card',
          TECH_PROBLEM: 'Technical problem',
        },
      },
    },
  },
  carePlanScreen: {
    clinicalStatus: {
      label: 'Clinical status',
      active: 'Active',
      inactive: 'Inactive',
      remission: 'Remission',
      resolved: 'Resolved',
      recurrence: 'Recurrence',
      relapse: 'Relapse',
    },
    resultStatus: {
      successful: 'Successful',
      partially_successful: 'Partially successful',
      unsuccessful: 'Unsuccessful',
      not_applicable: 'Not applicable',
    },
    lifeCycleStatus: {
      active: 'Active',
      on_hold: 'On hold',
      completed: 'Completed',
    },
    activity: {
      cleansing: 'Cleansing',
      bandaging: 'Bandaging',
      fixation: 'Fixation',
      compression: 'Compression',
    },
    verificationStatus: {
      unconfirmed: 'Unconfirmed',
      provisional: 'Provisional',
      differential: 'Differential',
      confirmed: 'Confirmed',
      refuted: 'Refuted',
      entered_in_error: 'Entered in error',
    },
  },
  allergyIntolerance: {
    categories: {
      environment: 'Environment',
      medication: 'Medication',
      food: 'Food',
      biologic: 'Biologic',
      undefined: 'No category found',
    },
  },
  colleagueContactScreen: {
    role: {
      persadministrative: 'Administrative',
      persnurse: 'Nurse',
      perspracticalnurse: 'Practical nurse',
    },
  },
  timeUnit: {
    SECOND: 'second(s)',
    MINUTE: 'minute(s)',
    HOUR: 'hour(s)',
    DAY: 'day(s)',
    MONTH: 'month(s)',
    YEAR: 'year(s)',
  },
  questionnaire: {
    specify: {
      YES: 'Specify when yes',
      OTHER: 'Specify other',
      EVENT: 'Specify event',
      INTEGER: 'Specify',
    },
  },
  settingsScreen: {
    darkMode: {
      title: 'Dark mode',
      yes: 'On',
      no: 'Off',
      os: 'Use system settings',
    },
  },
  katzQuestionnaire: {
    bathing: {
      question: 'Washing',
      description: {
        '1': 'Washes fully without help.',
        '2': 'Needs partial help to wash above or below the waist.',
        '3': 'Needs partial help to wash above and below the waist.',
        '4': 'Must be helped fully to wash, both above and below the waist.',
      },
    },
    dressing: {
      question: 'Dressing',
      description: {
        '1': 'Dresses and undresses fully without help.',
        '2': 'Needs partial help to dress above or below the waist (shoelaces not counted).',
        '3': 'Needs partial help to dress above and below the waist.',
        '4': 'Must be helped fully to dress, both above and below the waist.',
      },
    },
    transferring: {
      question: 'Transfers and moving around',
      description: {
        '1': 'Gets up and moves around independently, without aids and without help from others.',
        '2': 'Gets up and moves around independently with mechanical aids, crutches or a wheelchair.',
        '3': 'Absolutely needs help from others for at least one transfer or movement.',
        '4': 'Is bedridden or in a wheelchair and fully dependent on others to move.',
      },
    },
    toileting: {
      question: 'Using the toilet',
      description: {
        '1': 'Goes to the toilet, dresses and wipes without help.',
        '2': 'Needs help with one of these three: moving around, dressing or wiping.',
        '3': 'Needs help with two of these three: moving around, dressing or wiping.',
        '4': 'Needs help with all three: moving around, dressing and wiping.',
      },
    },
    continence: {
      question: 'Continence',
      description: {
        '1': 'Is continent of urine and faeces.',
        '2': 'Is occasionally incontinent of urine or faeces (bladder catheter or stoma included).',
        '3': 'Is incontinent of urine (bladder training included) or of faeces.',
        '4': 'Is incontinent of urine and faeces.',
      },
    },
    feeding: {
      question: 'Eating',
      description: {
        '1': 'Eats and drinks without help.',
        '2': 'Needs help beforehand, then eats or drinks without help.',
        '3': 'Needs partial help while eating or drinking.',
        '4': 'Is fully dependent on others to eat or drink.',
      },
    },
  },
  bristolListScreen: {
    descriptions: {
      type1: 'Loose hard droppings, such as nuts, are difficult to excrete',
      type2: 'Like a sausage but lumpy',
      type3: 'Like a sausage but with cracks on the outside',
      type4: 'Like a sausage or snake, smooth and soft',
      type5: 'Soft droppings with clear edges (easy to excrete)',
      type6: 'Soft pieces with battered edges, a mushy secretion',
      type7: 'Watery, no solid bits. Completely liquid',
    },
  },
  reminderOverview: {
    header: 'Reminders',
    listEmpty: 'No reminders',
    after1Time: 'after 1 time',
    afterXTimes: 'after {{count}} times',
    type: {
      ServiceRequest: 'Prescription',
      PRESCRIPTION_ORAL: 'Oral prescription',
      INTERVENTION_REQUEST_ORPHAN: 'Intervention',
      INTERVENTION_REQUEST_EXPIRED: 'Prescription expired',
      TECHNICAL_CARE_REQUEST_EXPIRED: 'Technical care request expired',
      TECHNICAL_CARE_REQUEST_FAILED: 'Technical care request failed',
      TechnicalCareRequest: 'Technical care request',
      TechnicalCareRequestWoundCare: 'Wound care request',
      WOUND_CARE_REQUEST_EXPIRED: 'Wound care request expired',
      WOUND_CARE_REQUEST_FAILED: 'Wound care request failed',
      PALLIATIVE_CARE_REQUEST_REFUSED: 'Palliative care request refused',
      PALLIATIVE_CARE_REQUEST_FAILED: 'Palliative care request failed',
      PalliativeCareRequestMedAdminRejected: 'Palliative refused',
      ContractualCareRequest: 'Contractual care request',
      ContractualCareRequestMedAdminRejected: 'Katz refused',
      CONTRACTUAL_CARE_REQUEST_EXPIRED: 'Contractual care request expired',
      CONTRACTUAL_CARE_REQUEST_REFUSED: 'Contractual care request refused',
      CONTRACTUAL_CARE_REQUEST_FAILED: 'Contractual care request failed',
      NURSE_PRESCRIPTION_PHOTO: 'Prescription photo',
      SIMPLE_WOUND_CARE_PHOTO_INITIAL: 'Simple wound care photo initial',
      SIMPLE_WOUND_CARE_DOCTOR_INITIAL: 'Simple wound care doctor initial',
      SIMPLE_WOUND_CARE_PHOTO_14_DAYS: 'Simple wound care photo 14 days',
      SIMPLE_WOUND_CARE_DOCTOR_14_DAYS: 'Simple wound care doctor 14 days',
      SIMPLE_WOUND_CARE_PHOTO_21_DAYS: 'Simple wound care photo 21 days',
      SIMPLE_WOUND_CARE_DOCTOR_21_DAYS: 'Simple wound care doctor 21 days',
      COMPLEX_WOUND_CARE_PHOTO_INITIAL: 'Complex wound care photo initial',
      COMPLEX_WOUND_CARE_DOCTOR_INITIAL: 'Complex wound care doctor initial',
      COMPLEX_WOUND_CARE_PHOTO_14_DAYS: 'Complex wound care photo 14 days',
      COMPLEX_WOUND_CARE_DOCTOR_42_DAYS: 'Complex wound care doctor 42 days',
    },
    description: {
      ServiceRequest: {
        expired: 'Prescription is expired',
        notExpired: 'Prescription will expire',
        notCompleted: 'An oral prescription has been created, a paper prescription has yet to be obtained',
      },
      TechnicalCareRequest: {
        expired: 'Technical care request is expired',
        notExpired: 'Technical care request will expire',
      },
      TechnicalCareRequestWoundCare: {
        expired: 'Wound care request is expired',
        notExpired: 'Wound care request will expire',
      },
      ContractualCareRequest: {
        expired: 'Contractual care request is expired',
        notExpired: 'Contractual care request will expire',
      },
      ContractualCareRequestMedAdminRejected: {
        expired: 'The Katz request ({{- startDate}}) is refused',
      },
      PalliativeCareRequestMedAdminRejected: {
        expired: 'The Palliative request ({{- startDate}}) is refused',
      },
      INTERVENTION_REQUEST_EXPIRED: {
        expired: 'Prescription is expired',
        notExpired: 'Prescription will expire',
      },
      PRESCRIPTION_ORAL: {
        notCompleted: 'An oral prescription has been created, a paper prescription has yet to be obtained',
      },
      TECHNICAL_CARE_REQUEST_EXPIRED: {
        expired: 'Technical care request is expired',
        notExpired: 'Technical care request will expire',
      },
      WOUND_CARE_REQUEST_EXPIRED: {
        expired: 'Wound care request is expired',
        notExpired: 'Wound care request will expire',
      },
      CONTRACTUAL_CARE_REQUEST_EXPIRED: {
        expired: 'Contractual care request is expired',
        notExpired: 'Contractual care request will expire',
      },
      CONTRACTUAL_CARE_REQUEST_REFUSED: {
        expired: 'The Katz request ({{- startDate}}) is refused',
      },
      PALLIATIVE_CARE_REQUEST_REFUSED: {
        expired: 'The Palliative request ({{- startDate}}) is refused',
      },
      CONTRACTUAL_CARE_REQUEST_FAILED: 'The Katz request ({{- startDate}}) has not been sent.',
      TECHNICAL_CARE_REQUEST_FAILED: 'The STZ request ({{- startDate}}) has not been sent.',
      WOUND_CARE_REQUEST_FAILED: 'The WC notification request ({{- startDate}}) has not been sent.',
      PALLIATIVE_CARE_REQUEST_FAILED: 'The palliative request ({{- startDate}}) has not been sent.',
      INTERVENTION_REQUEST_ORPHAN: 'A new intervention (not linked to a prescription) has been received ({{- label}})',
      NURSE_PRESCRIPTION_PHOTO: 'A new prescription photo has been received.',
      SIMPLE_WOUND_CARE_PHOTO_INITIAL: {
        expired: 'Simple wound care photo is expired',
        notExpired: 'Simple wound care photo will expire',
      },
      SIMPLE_WOUND_CARE_DOCTOR_INITIAL: {
        expired: 'Simple wound care doctor is expired',
        notExpired: 'Simple wound care doctor will expire',
      },
      SIMPLE_WOUND_CARE_PHOTO_14_DAYS: {
        expired: 'Simple wound care photo (14 days) is expired',
        notExpired: 'Simple wound care photo (14 days) will expire',
      },
      SIMPLE_WOUND_CARE_DOCTOR_14_DAYS: {
        expired: 'Simple wound care photo (14 days - doctor) is expired',
        notExpired: 'Simple wound care photo (14 days - doctor) will expire',
      },
      SIMPLE_WOUND_CARE_PHOTO_21_DAYS: {
        expired: 'Simple wound care photo (21 days) is expired',
        notExpired: 'Simple wound care photo (21 days) will expire',
      },
      SIMPLE_WOUND_CARE_DOCTOR_21_DAYS: {
        expired: 'Simple wound care photo (21 days - doctor) is expired',
        notExpired: 'Simple wound care photo (21 days - doctor) will expire',
      },
      COMPLEX_WOUND_CARE_PHOTO_INITIAL: {
        expired: 'Complex wound care photo is expired',
        notExpired: 'Complex wound care photo will expire',
      },
      COMPLEX_WOUND_CARE_DOCTOR_INITIAL: {
        expired: 'Complex wound care doctor is expired',
        notExpired: 'Complex wound care doctor will expire',
      },
      COMPLEX_WOUND_CARE_PHOTO_14_DAYS: {
        expired: 'Complex wound care photo (14 days) is expired',
        notExpired: 'Complex wound care photo (14 days) will expire',
      },
      COMPLEX_WOUND_CARE_DOCTOR_42_DAYS: {
        expired: 'Complex wound care photo (42 days - doctor) is expired',
        notExpired: 'Complex wound care photo (42 days - doctor) will expire',
      },
    },
  },
};
