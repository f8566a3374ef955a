/**
 * Holds the English texts for the patient, care file, care plan, journal, prescription and
 * document screens as one nested constant, with no logic of its own. A text is found by its path
 * of keys, such as privacy.informedConsent.revokeConfirmation.line2, so renaming or moving a key
 * breaks whoever reads that path, while rewording a value does not. Several top groups, among them
 * privacy, patientFile, carePlanScreen and documentOverviewScreen, also exist in codeLabels with
 * different keys inside. Joining the two needs a merge that goes down into the groups: a plain
 * spread would keep just the last group of each name.
 */
export const careScreens = {
  patientDetailScreen: {
    remark: 'Remark',
    remarkPlaceholder: 'Add a remark',
    patientNote: 'Note',
    dateOfBirth: 'Date of birth',
    addressAndContactInfo: 'Address and contact info',
    careAddress: 'Care address',
    phone: 'Phone',
    telephone: 'Telephone',
    cellphone: 'Cell phone',
    patientNotFound: 'Patient not found...',
    domicile: 'Domicile',
    patientInfo: 'Patient info',
    contactPerson: 'Contact person',
    contactPersons: 'Contact persons',
    gmdHolder: 'GMF holder',
    forfait: 'Forfait',
    newVisit: 'New visit',
    notes: 'Notes',
    notesPlaceholder: 'Add notes to patient',
  },
  contactPersonDetailScreen: {
    cellPhone: 'Cell phone',
    phone: 'Phone',
    title: 'Contact person',
  },
  contactsTabScreen: {
    private: 'Private',
    careTeam: 'Care team',
    noRelatedPersonsFound: 'No related people found',
    noCareTeamMembersFound: 'No care team members found',
  },
  privacy: {
    title: 'Privacy',
    revoke: 'Revoke',
    ehealth: 'eHealth',
    hubs: 'Hubs',
    cardNumber: 'Cardnumber/ISI+',
    reason: 'Reason',
    register: 'Register',
    informedConsent: {
      title: 'Informed consent',
      registerConfirmation: {
        title: 'Informed consent',
        line1: 'Attention!',
        line2:
          'By confirming, you register that the patient consents to the electronic exchange of his or her health data.',
        line3: 'Tell the patient about the consequences before you confirm.',
        line4: 'Consequences:',
        line5:
          "Authorised care providers who treat the patient can exchange his or her health data electronically. A reference directory keeps track of where these data are held. This is done with respect for patients' rights, privacy law and medical ethics.",
        approval: 'I have informed the patient about registering his or her informed consent and the patient agrees.',
        submit: 'Register',
        cancel: 'Cancel',
      },
      revokeConfirmation: {
        title: 'Revoke informed consent',
        line1: 'Attention!',
        line2: "By confirming, you revoke the patient's consent to the electronic exchange of his or her health data.",
        line3: 'Tell the patient about the consequences before you confirm.',
        line4: 'Consequences:',
        line5:
          "Care providers can no longer consult or exchange the patient's health data electronically, even when that would help the treatment. Patients' rights, privacy law and medical ethics continue to apply.",
        approval: 'I have informed the patient about revoking his or her informed consent and the patient agrees.',
        submit: 'Revoke',
        cancel: 'Cancel',
      },
    },
    therapeuticLink: {
      title: 'Therapeutic relation',
      revokeConfirmation: {
        title: 'Revoke therapeutic relation',
        message: 'Are you sure you want to revoke the TR?',
      },
      registerConfirmation: {
        title: 'Register therapeutic relation',
        message: 'Are you sure you want to register the TR?',
      },
    },
    therapeuticRelationConsent: {
      registerConfirmation: {
        title: 'Register therapeutic relation',
        line1: 'Attention!',
        line2: 'By confirming, you register a therapeutic relation between you and the patient.',
        line3: 'Tell the patient about the consequences before you confirm.',
        line4: 'Consequences:',
        line5:
          "You can consult the patient's health data electronically and exchange them with other authorised care providers. A reference directory keeps track of where these data are held. This is done with respect for patients' rights, privacy law and medical ethics.",
        approval: 'I have informed the patient about registering his consent and the patient approves.',
        submit: 'Register',
        cancel: 'Cancel',
      },
      revokeConfirmation: {
        title: 'Revoke therapeutic relation',
        line1: 'Attention!',
        line2: 'By confirming, you revoke the therapeutic relation between you and the patient.',
        line3: 'Tell the patient about the consequences before you confirm.',
        line4: 'Consequences:',
        line5:
          "You can no longer consult or exchange the patient's health data electronically. Patients' rights, privacy law and medical ethics continue to apply.",
        approval: 'I have informed the patient about revoking the therapeutic relation and the patient approves.',
        submit: 'Revoke',
        cancel: 'Cancel',
      },
    },
    preconditions: {
      missingTherapeuticLink: 'There is no therapeutic relation with the patient',
      missingHubConfig: 'No hub configured for current user',
    },
  },
  patientFile: {
    careFile: {
      title: 'Care file',
      anamnesis: 'Anamnesis',
      carePlan: 'Careplan',
      journal: 'Journal',
      parameters: 'Parameters',
      allergy: 'Allergy',
      careElements: {
        title: 'Care elements',
        listEmpty: 'No care elements',
        treatedInCooperation: 'Problem treated in cooperation',
        palliativeFile: 'Palliative file',
        noDescription: 'No description found',
      },
      evaluations: {
        title: 'Evaluations',
        katz: 'KATZ-evaluation',
      },
      medicationScheme: {
        title: 'MedicationScheme',
        download: 'Download',
        emptyScheme: 'No medication schema available',
      },
    },
    admin: {
      title: 'Admin',
      prescriptions: 'Prescriptions',
      documents: 'Documents',
      notes: {
        title: 'Notes',
        listEmpty: 'No notes',
        add: 'Add note',
        added: 'Saved in the care file.',
        edit: 'Edit note',
        placeholder: 'Note',
        deleteWarning: {
          title: 'Delete note',
          message: 'Are you sure you want to delete this note?',
        },
      },
    },
  },
  anamnesisScreen: {
    title: 'Anamnesis',
    gordon: 'Gordon',
    freeText: 'Free text',
    uploadDocument: 'Upload document',
  },
  carePlanScreen: {
    noCarePlanFound: 'No careplan found',
    woundcareInfo: {
      woundDate: 'Date',
      woundLocation: 'Location of the wound',
      woundOrigin: 'Origin of the wound',
      woundType: 'Woundtype',
      woundDescription: 'Description',
    },
    carePlanDetail: {
      problem: {
        title: 'Problem',
        listEmpty: 'No problems',
      },
      goal: {
        title: 'Goal',
        listEmpty: 'No goals',
        placeholder: 'Select a goal',
      },
      otherGoal: {
        title: 'Other goals',
        listEmpty: 'No other goals',
      },
      result: {
        title: 'Result',
        listEmpty: 'No results',
      },
      treatments: {
        title: 'Treatments',
        listEmpty: 'No treatments',
      },
      fab: {
        disabledMessage: 'The careplan is disabled and thus not editable.',
        noGoalMessage: 'No goal has been registered yet.',
        addProblem: 'Add problem',
        addGoal: 'Add goal',
        addResult: 'Add result',
        addTreatment: 'Add treatment',
        createWoundCareReport: 'Create wound care report',
      },
      prescriptions: {
        title: 'Prescriptions',
      },
      woundCare: {
        title: 'Wound care',
      },
      woundCareReport: {
        title: 'Wound Care Report',
        success: 'The wound care report was created successfully.',
      },
      actions: {
        title: 'Care plan actions',
        addProblem: 'Add problem',
        addGoal: 'Add goal',
        addResult: 'Add result',
        addTreatment: 'Add treatment',
        createWoundCareReport: 'Create wound care report',
        createReferenceNurseVisitReport: 'Create reference nurse visit report',
      },
      referenceNurseVisitReport: {
        title: 'Reference Nurse Visit Report',
        success: 'Your requested report has been created successfully and is available in the documents section.',
      },
    },
  },
  patientRecord: {
    clinicalState: 'Clinical state',
    treatedInCooperation: 'Problem treated in cooperation',
    anamnese: {
      title: 'Anamnese',
      listEmpty: 'No anamnese available',
    },
    antecedents: {
      title: 'Antecedents',
      listEmpty: 'No antecedents',
    },
    attentionPoints: {
      title: 'Attention points',
      listEmpty: 'No attention points',
    },
    meetings: {
      title: 'Meetings',
      listEmpty: 'No meetings',
      present: 'Present',
    },
  },
  woundCareFileScreen: {
    title: 'Woundcare file',
    description: {
      title: 'Description',
    },
    evaluation: {
      title: 'Evaluation',
      listEmpty: 'No evaluations available',
    },
  },
  questionnaireForm: {
    listEmpty: 'There is no questionnaire to fill in',
  },
  nortonScreen: {
    title: 'NORTON',
    listEmpty: 'No evaluations available',
  },
  painadScreen: {
    title: 'PAINAD',
    listEmpty: 'No evaluations available',
  },
  katzScreen: {
    katz: 'KATZ',
    newKatz: 'New KATZ',
    seriousIncontinence: 'Urinary incontinence',
    noKatzFound: 'No KATZ-evaluation found',
  },
  journalOverviewScreen: {
    title: 'Journal',
    endOfJournalUntil: 'End of journal until',
    interventions: 'Interventions',
    file: 'File',
    listEmpty: 'No records available',
    cancellationReason: 'Cancel reason',
    medicalCondition: 'Medical diagnose',
    endOfJournal: '- End of journal -',
    nurseCondition: 'Nurse diagnose',
    condition: 'Diagnose',
    noExecutedInterventions: 'There were no executed interventions',
    executedInterventions: 'Executed interventions',
    notExecutedInterventions: 'Not executed interventions',
  },
  vitalParameters: {
    bloodPressure: 'Blood pressure',
  },
  vitalParametersOverviewScreen: {
    title: 'Vital parameters',
    emptyList: 'No vital parameters were found for this patient',
    savedWithVisit: 'They are saved together with the visit.',
  },
  bristolListScreen: {
    headerTitle: 'Stool view',
    headerSubtitle: 'Bristol stool scale',
  },
  vitalParametersDetailScreen: {
    graph: 'Graph',
    overview: 'Overview',
  },
  vitalParametersDetailFormScreen: {
    deleteWarningTitle: 'Delete parameter',
    deleteWarningMessage: 'Are you sure you want to delete this value?',
  },
  prescriptionsScreen: {
    activePrescriptions: 'Active prescriptions',
    frequency: 'Frequency',
    repeatEveryXTimes: 'Repeat every {{periodUnit}}, {{amount}} per {{periodUnit_singular}}',
    repeatEveryXTimes_plural: 'Repeat every {{period}} {{periodUnit}}, {{amount}} per {{periodUnit_singular}}',
    noFrequency: 'No frequency listed',
    afterXTimes: 'After {{amount}} times',
    starts: 'Starts',
    ends: 'Ends',
    prescriber: 'Prescriber',
    noPrescriberFound: 'No prescriber found',
    noPrescriptionsFound: 'No prescriptions found',
    proposedPrescriptions: 'Proposed prescriptions',
  },
  uploadFileScreen: {
    title: 'Upload document',
    note: 'Note',
    button: 'Upload document/picture',
    selectIntervention: 'Select intervention...',
    needsWoundCareFile: 'A wound care file needs to be created first',
    noInterventionsForWoundCareWarning: 'No interventions available for woundcare',
    woundExplanation: {
      line1:
        'If a wound care intervention is selected, then the photo/document will be directly linked to the wound care file in case a wound care file exists.',
      line2:
        'In case no intervention is selected, the wound photo/document can still be linked via Mireval Orvane > Patient > Documents.',
      line3:
        "In case the wound care intervention is not linked to a prescription, please do not select the wound care as the care plan does not yet exist. Only select type 'wound' and leave the intervention field empty. You can link the photo/document later via Mireval Orvane when the prescription and care plan are created.",
    },
  },
  allergyIntolerance: {
    source: 'Source',
    description: 'Description',
    reaction: 'Reaction',
    category: 'Category',
    noReaction: 'No reaction found',
    NoDescription: 'No description found',
    NoSource: 'No source found',
  },
  allergyScreen: {
    title: 'Allergies',
    noAllergiesFound: 'No allergies found',
  },
  source: {
    text: 'Source by the author of the diagnosis handbook',
    info: 'Handbook of nursing diagnoses, Dutch edition (reprinted with permission)',
  },
  documentOverviewScreen: {
    title: 'Documents',
    description: 'Description',
    listEmpty: 'No documents found',
    endOfList: '- End of documents -',
    sendToHub: {
      button: 'Publish on Hub',
      title: 'Publish document',
      message: 'Are you sure you want to publish this document on the hub?',
      confirmation: 'Publish',
      confirmButton: 'Publish document',
      success: 'Successfully published document to the hub',
    },
    delete: {
      button: 'Delete',
      confirmation: 'Are you sure you want to delete this document?',
    },
    deleteDocument: {
      title: 'Delete document',
      message: 'Are you sure you want to permanently delete this document?',
      confirmButton: 'Delete document',
    },
  },
};
