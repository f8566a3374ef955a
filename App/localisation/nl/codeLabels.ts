/**
 * Maps code values to the Dutch text shown for them, grouped by domain or screen; the innermost
 * keys are mostly the codes themselves, so renaming one breaks any lookup built from that code.
 * Shapes differ under reminderOverview.description: most codes hold an object with expired,
 * notExpired or notCompleted, but the *_FAILED codes, INTERVENTION_REQUEST_ORPHAN and
 * NURSE_PRESCRIPTION_PHOTO hold a plain string, and the refused and rejected ones have only
 * expired. Placeholders follow i18next syntax: count 3 turns afterXTimes into "na 3 maal", while
 * the dash in {{- startDate}} skips escaping, so slashes in a date stay readable. Keep placeholder
 * names equal to the values passed in.
 */
export const codeLabels = {
  genderType: {
    male: 'Man',
    female: 'Vrouw',
    other: 'Andere',
    unknown: 'Ongekend',
  },
  documentType: {
    EID_CARD: 'Smartcard eID',
    FOREIGNER_CARD: 'Vreemdelingenkaart of verblijfsdocument',
    RESIDENCE_DOCUMENT: 'Elektronisch verblijfsdocument',
    ATTEST_LOST_DOCUMENT: 'Attest van verlies of diefstal',
    ISIPLUS_CARD: 'ISI+ kaart',
    ATTEST_MUTUALITY: 'Attest van sociaal verzekerde',
    VIGNETTE_BARCODE: 'Mutualiteitsklever (INSZ)',
    NONE: 'Geen document beschikbaar',
  },
  manualInputReason: {
    DOCUMENT_WITHOUT_CHIP: 'Gebruik identiteitsdocument zonder chip',
    READER_UNAVAILABLE: 'Onbeschikbaarheid van kaartlezer',
    TECHNICAL_DOWNTIME: 'Panne informaticasysteem',
    DOCUMENT_UNAVAILABLE:
      'Uitgestelde verificatie zonder panne, omdat de patiënt geen geldig identiteitsdocument kon voorleggen',
    READ_FORGOTTEN: 'Uitgestelde verificatie zonder panne, omdat het vergeten werd het identiteitsdocument in te lezen',
    NO_IDENTITY_DOCUMENT: 'Rechthebbende bezit geen geldig identiteitsdocument',
  },
  visitTabScreen: {
    eidRead: {
      chip: 'Chip ingelezen',
      scan: 'Code gescand',
      manual: 'Manuele ingave',
      noReading: 'Geen kaartlezing uitgevoerd',
    },
    noExceptions: 'Geen',
    patientHospitalDischargeBefore: 'Ziekenhuis: Ontslag voor het bezoek',
    patientHospitalizedAfterVisit: 'Ziekenhuis: Opname na bezoek',
    patientDeceased: 'Overleden na bezoek',
    patientInCareInstitution: 'Verzorgingsinstelling: Opname na bezoek',
    observationTypes: {
      parameter: 'Parameter',
      document: 'Document',
      notes: 'Observatie',
    },
  },
  uploadFileDocumentType: {
    selectType: 'Selecteer type',
    NURSE_PRESCRIPTION_PHOTO: 'Voorschrift',
    NURSE_ANAMNESIS: 'Anamnese',
    NURSE_OTHER: 'Ander',
    NURSE_WOUND_EVALUATION: 'Wond',
  },
  documentOverviewScreen: {
    type: {
      label: 'Type',
      PARAMETERS: 'Parameters',
      NURSE_WOUND_EVALUATION: 'Wondbeoordeling',
      NURSE_NURSING_SUMMARY: 'Samenvatting',
      NURSE_ATTACHMENT_3: 'Bijlage 3',
      NURSE_PRESCRIPTION_PHOTO: 'Foto voorschrift',
      PRESCRIPTION_PROPOSAL: 'Voorschrift voorstel',
      NURSE_PRESCRIPTION: 'Voorschrift',
      NURSE_ATTACHMENT_81: 'Bijlage 81',
      NURSE_NURSING_CONSULTATION: 'Verpleegkundig consult',
      NURSE_OTHER: 'Ander',
      NURSE_ANAMNESIS: 'Anamnese',
      TRANSFER_REPORT: 'Transferrapport',
      REVOKE_INFORMED_CONSENT: 'Geïnformeerde toestemming intrekken',
      REGISTER_INFORMED_CONSENT: 'Geïnformeerde toestemming registeren',
      EBOX_CONSENT: 'Ebox akkoord',
      WOUND_CARE_REPORT: 'Wondzorgverslag',
      REFERENCE_NURSE_REPORT: 'Verslag referentieverpleegkundige',
      DEMENTIA_CERTIFICATE: 'Attest dementie',
    },
    direction: {
      label: 'Categorie',
      INCOMING: 'Inkomend',
      OUTGOING: 'Uitgaand',
      UNKNOWN: 'Onbekend',
    },
    source: {
      label: 'Oorsprong',
      NURSE: 'Mireval Orvane',
      NURSE_UPLOAD: 'Mireval Orvane upload',
      VISITRA_UPLOAD: 'Mireval Visitra upload',
      IMPORT: 'Import',
      MESSAGING: 'Berichten',
      UNKNOWN: 'Onbekend',
    },
  },
  confidentiality: {
    label: 'Confidentialiteit',
    C1: 'Auteur',
    C6: 'Iedereen',
  },
  patientFile: {
    careFile: {
      medicationScheme: {
        type: {
          VAULT: 'Kluis',
          LOCAL: 'Lokaal',
        },
      },
    },
  },
  privacy: {
    status: {
      DECEASED: 'Overleden',
      REVOKED: 'Ingetrokken',
      GIVEN: 'Aanwezig',
      ABSENT: 'Niet aanwezig',
      UNKNOWN: 'Onbekend',
      MISSING_SSIN: 'Onbekend (Patiënt heeft geen rijksregisternummer)',
    },
    therapeuticLink: {
      revokeConfirmation: {
        manualReason: {
          NO_CARD: 'Geen kaart',
          TECH_PROBLEM: 'Technisch probleem',
        },
      },
      registerConfirmation: {
        manualReason: {
          NO_CARD: 'Geen Kaart',
          TECH_PROBLEM: 'Technisch probleem',
        },
      },
    },
  },
  carePlanScreen: {
    clinicalStatus: {
      label: 'Klinische status',
      active: 'Actief',
      inactive: 'Niet aanwezig',
      remission: 'Antecedent',
      resolved: 'Gearchiveerd',
      recurrence: 'Recurrent',
      relapse: 'Relapse',
    },
    resultStatus: {
      successful: 'Succesvol',
      partially_successful: 'Gedeeltelijk succesvol',
      unsuccessful: 'Niet succesvol',
      not_applicable: 'Niet van toepassing',
    },
    lifeCycleStatus: {
      active: 'Actief',
      on_hold: 'In wacht',
      completed: 'Voltooid',
    },
    activity: {
      cleansing: 'Reiniging',
      bandaging: 'Verband',
      fixation: 'Fixatie',
      compression: 'Compressie',
    },
    verificationStatus: {
      unconfirmed: 'Niet bevestigd',
      provisional: 'Risico',
      differential: 'Mogelijk',
      confirmed: 'Feitelijk',
      refuted: 'Weerlegd',
      entered_in_error: 'Fout ingevuld',
    },
  },
  allergyIntolerance: {
    categories: {
      environment: 'Omgeving',
      medication: 'Medicatie',
      food: 'Voedsel',
      biologic: 'Biologisch',
      undefined: 'Geen categorie gevonden',
    },
  },
  colleagueContactScreen: {
    role: {
      persadministrative: 'Administratief',
      persnurse: 'Verpleegkundige',
      perspracticalnurse: 'Zorgkundige',
    },
  },
  timeUnit: {
    SECOND: 'second(en)',
    MINUTE: 'Minuten',
    HOUR: 'Uur(en)',
    DAY: 'dag(en)',
    MONTH: 'maand(en)',
    YEAR: 'Jaar (en)',
  },
  questionnaire: {
    specify: {
      YES: 'Specificeer wanneer ja',
      OTHER: 'Specificeer ander',
      EVENT: 'Specificeer gebeurtenis',
      INTEGER: 'Specificeer',
    },
  },
  settingsScreen: {
    darkMode: {
      title: 'Donkere modus',
      yes: 'Aan',
      no: 'Uit',
      os: 'Systeeminstellingen gebruiken',
    },
  },
  katzQuestionnaire: {
    bathing: {
      question: 'Zich wassen',
      description: {
        '1': 'Wast zich volledig zonder hulp.',
        '2': 'Heeft gedeeltelijke hulp nodig om zich boven of onder de gordel te wassen.',
        '3': 'Heeft gedeeltelijke hulp nodig om zich boven en onder de gordel te wassen.',
        '4': 'Moet volledig geholpen worden om zich te wassen, zowel boven als onder de gordel.',
      },
    },
    dressing: {
      question: 'Zich kleden',
      description: {
        '1': 'Kleedt zich volledig aan en uit zonder hulp.',
        '2': 'Heeft gedeeltelijke hulp nodig om zich boven of onder de gordel te kleden (veters niet meegerekend).',
        '3': 'Heeft gedeeltelijke hulp nodig om zich boven en onder de gordel te kleden.',
        '4': 'Moet volledig geholpen worden om zich te kleden, zowel boven als onder de gordel.',
      },
    },
    transferring: {
      question: 'Transfer en verplaatsingen',
      description: {
        '1': 'Staat op en verplaatst zich zelfstandig, zonder hulpmiddelen en zonder hulp van anderen.',
        '2': 'Staat op en verplaatst zich zelfstandig met mechanische hulpmiddelen, krukken of een rolstoel.',
        '3': 'Heeft volstrekte hulp van anderen nodig voor minstens één transfer of verplaatsing.',
        '4': 'Is bedlegerig of zit in een rolstoel en is volledig afhankelijk van anderen om zich te verplaatsen.',
      },
    },
    toileting: {
      question: 'Toilet bezoek',
      description: {
        '1': 'Gaat alleen naar het toilet, kleedt zich en reinigt zich zonder hulp.',
        '2': 'Heeft hulp nodig voor één van deze drie: zich verplaatsen, zich kleden of zich reinigen.',
        '3': 'Heeft hulp nodig voor twee van deze drie: zich verplaatsen, zich kleden of zich reinigen.',
        '4': 'Heeft hulp nodig voor alle drie: zich verplaatsen, zich kleden en zich reinigen.',
      },
    },
    continence: {
      question: 'Continentie',
      description: {
        '1': 'Is continent voor urine en stoelgang.',
        '2': 'Is accidenteel incontinent voor urine of stoelgang (blaassonde of stoma inbegrepen).',
        '3': 'Is incontinent voor urine (mictietraining inbegrepen) of voor stoelgang.',
        '4': 'Is incontinent voor urine en stoelgang.',
      },
    },
    feeding: {
      question: 'Eten',
      description: {
        '1': 'Eet en drinkt zonder hulp.',
        '2': 'Heeft vooraf hulp nodig om daarna alleen te eten of te drinken.',
        '3': 'Heeft gedeeltelijke hulp nodig tijdens het eten of drinken.',
        '4': 'Is volledig afhankelijk van anderen om te eten of te drinken.',
      },
    },
  },
  bristolListScreen: {
    descriptions: {
      type1: 'Losse harde keutels, zoals noten, moeilijk uit te scheiden',
      type2: 'Als een worst, maar klonterig',
      type3: 'Als een worst, maar met barsten aan de buitenkant',
      type4: 'Als een worst of slang, glad en zacht',
      type5: 'Zachte keutels met duidelijke randen (makkelijk uit te scheiden)',
      type6: 'Zachte stukjes met rafelige randen, een brijige ontlasting',
      type7: 'Waterig, geen vaste stukjes. Volledig vloeibaar',
    },
  },
  reminderOverview: {
    header: 'Taken',
    listEmpty: 'Geen taken',
    after1Time: 'na 1 maal',
    afterXTimes: 'na {{count}} maal',
    type: {
      ServiceRequest: 'Voorschrift',
      PRESCRIPTION_ORAL: 'Mondeling voorschrift',
      INTERVENTION_REQUEST_ORPHAN: 'Interventie niet gekoppeld',
      INTERVENTION_REQUEST_EXPIRED: 'Voorschrift',
      TECHNICAL_CARE_REQUEST_EXPIRED: 'STZ-overeenkomst',
      TECHNICAL_CARE_REQUEST_FAILED: 'STZ kennisgeving gefaald',
      TechnicalCareRequest: 'STZ-overeenkomst',
      TechnicalCareRequestWoundCare: 'Wondzorg kennisgeving',
      WOUND_CARE_REQUEST_EXPIRED: 'Wondzorg kennisgeving',
      WOUND_CARE_REQUEST_FAILED: 'Wondzorg kennisgeving gefaald',
      PALLIATIVE_CARE_REQUEST_REFUSED: 'Palliatieve kennisgeving geweigerd',
      PALLIATIVE_CARE_REQUEST_FAILED: 'Palliatieve kennisgeving gefaald',
      PalliativeCareRequestMedAdminRejected: 'Palliatieve kennisgeving geweigerd',
      ContractualCareRequest: 'Toiletaanvraag',
      ContractualCareRequestMedAdminRejected: 'Toiletaanvraag geweigerd',
      CONTRACTUAL_CARE_REQUEST_EXPIRED: 'Toiletaanvraag',
      CONTRACTUAL_CARE_REQUEST_REFUSED: 'Toiletaanvraag geweigerd',
      CONTRACTUAL_CARE_REQUEST_FAILED: 'Toiletaanvraag gefaald',
      NURSE_PRESCRIPTION_PHOTO: 'Foto van een voorschrift',
      SIMPLE_WOUND_CARE_PHOTO_INITIAL: 'Eenvoudige wondzorg: foto (dag 1)',
      SIMPLE_WOUND_CARE_DOCTOR_INITIAL: 'Eenvoudige wondzorg: melding (dag 1)',
      SIMPLE_WOUND_CARE_PHOTO_14_DAYS: 'Eenvoudige wondzorg: foto (dag 14)',
      SIMPLE_WOUND_CARE_DOCTOR_14_DAYS: 'Eenvoudige wondzorg: melding (dag 14)',
      SIMPLE_WOUND_CARE_PHOTO_21_DAYS: 'Eenvoudige wondzorg: foto (dag 21)',
      SIMPLE_WOUND_CARE_DOCTOR_21_DAYS: 'Eenvoudige wondzorg: melding (dag 21)',
      COMPLEX_WOUND_CARE_PHOTO_INITIAL: 'Complexe wondzorg : foto (dag 1)',
      COMPLEX_WOUND_CARE_DOCTOR_INITIAL: 'Complexe wondzorg: melding (dag 1)',
      COMPLEX_WOUND_CARE_PHOTO_14_DAYS: 'Complexe wondzorg : foto (elke 2 weken)',
      COMPLEX_WOUND_CARE_DOCTOR_42_DAYS: 'Complexe wondzorg : melding (elke 6 weken)',
    },
    description: {
      ServiceRequest: {
        expired: 'Het voorschrift is verlopen.',
        notExpired: 'Het voorschrift gaat vervallen.',
        notCompleted: 'Een mondeling voorschrift werd aangemaakt, een voorschrift moet nog ingevoerd worden.',
      },
      TechnicalCareRequest: {
        expired: 'De STZ-overeenkomst is verlopen.',
        notExpired: 'De STZ-overeenkomst gaat vervallen.',
      },
      TechnicalCareRequestWoundCare: {
        expired: 'De wondzorg kennisgeving is verlopen.',
        notExpired: 'De wondzorg kennisgeving gaat vervallen.',
      },
      ContractualCareRequest: {
        expired: 'De toiletaanvraag is verlopen.',
        notExpired: 'De toiletaanvraag gaat vervallen.',
      },
      ContractualCareRequestMedAdminRejected: {
        expired: 'De toiletaanvraag ({{- startDate}}) werd geweigerd.',
      },
      PalliativeCareRequestMedAdminRejected: {
        expired: 'De palliatieve kennisgeving ({{- startDate}}) werd geweigerd.',
      },
      INTERVENTION_REQUEST_EXPIRED: {
        expired: 'Het voorschrift is verlopen.',
        notExpired: 'Het voorschrift gaat vervallen.',
      },
      PRESCRIPTION_ORAL: {
        notCompleted: 'Een mondeling voorschrift werd aangemaakt, een voorschrift moet nog ingevoerd worden.',
      },
      TECHNICAL_CARE_REQUEST_EXPIRED: {
        expired: 'De STZ-overeenkomst is verlopen.',
        notExpired: 'De STZ-overeenkomst gaat vervallen.',
      },
      WOUND_CARE_REQUEST_EXPIRED: {
        expired: 'De wondzorg kennisgeving is verlopen.',
        notExpired: 'De wondzorg kennisgeving gaat vervallen.',
      },
      CONTRACTUAL_CARE_REQUEST_EXPIRED: {
        expired: 'De toiletaanvraag is verlopen.',
        notExpired: 'De toiletaanvraag gaat vervallen.',
      },
      CONTRACTUAL_CARE_REQUEST_REFUSED: {
        expired: 'De toiletaanvraag ({{- startDate}}) werd geweigerd.',
      },
      PALLIATIVE_CARE_REQUEST_REFUSED: {
        expired: 'De palliatieve kennisgeving ({{- startDate}}) werd geweigerd.',
      },
      CONTRACTUAL_CARE_REQUEST_FAILED: 'De toiletaanvraag ({{- startDate}}) is niet verzonden.',
      TECHNICAL_CARE_REQUEST_FAILED: 'De STZ kennisgeving ({{- startDate}}) is niet verzonden.',
      WOUND_CARE_REQUEST_FAILED: 'De wondzorg kennisgeving ({{- startDate}}) is niet verzonden.',
      PALLIATIVE_CARE_REQUEST_FAILED: 'De palliatieve kennisgeving ({{- startDate}}) is niet verzonden.',
      INTERVENTION_REQUEST_ORPHAN:
        'Er werd een nieuwe interventie ingegeven die niet gekoppeld is aan een voorschrift of interventiereeks ({{- label}}).',
      NURSE_PRESCRIPTION_PHOTO: 'Een nieuwe foto van een voorschrift werd toegevoegd.',
      SIMPLE_WOUND_CARE_PHOTO_INITIAL: {
        expired: 'Gelieve een foto van de wonde te nemen op dag 1.',
        notExpired: 'Gelieve een foto van de wonde te nemen op dag 1.',
      },
      SIMPLE_WOUND_CARE_DOCTOR_INITIAL: {
        expired: 'Gelieve de arts te melden dat de eenvoudige wondzorg start.',
        notExpired: 'Gelieve de arts te melden dat de eenvoudige wondzorg start.',
      },
      SIMPLE_WOUND_CARE_PHOTO_14_DAYS: {
        expired: 'Gelieve een foto van de wonde te nemen op dag 14.',
        notExpired: 'Gelieve een foto van de wonde te nemen op dag 14.',
      },
      SIMPLE_WOUND_CARE_DOCTOR_14_DAYS: {
        expired: 'Gelieve de arts te melden dat de wonde 7 extra dagen verzorgd moet worden.',
        notExpired: 'Gelieve de arts te melden dat de wonde 7 extra dagen verzorgd moet worden.',
      },
      SIMPLE_WOUND_CARE_PHOTO_21_DAYS: {
        expired: 'Gelieve een foto van de wonde te nemen op dag 21.',
        notExpired: 'Gelieve een foto van de wonde te nemen op dag 21.',
      },
      SIMPLE_WOUND_CARE_DOCTOR_21_DAYS: {
        expired: 'Gelieve de arts te melden dat de eenvoudige wondzorg overgaat in complexe wondzorg.',
        notExpired: 'Gelieve de arts te melden dat de eenvoudige wondzorg overgaat in complexe wondzorg.',
      },
      COMPLEX_WOUND_CARE_PHOTO_INITIAL: {
        expired: 'Gelieve een foto van de complexe wonde te nemen op dag 1.',
        notExpired: 'Gelieve een foto van de complexe wonde te nemen op dag 1.',
      },
      COMPLEX_WOUND_CARE_DOCTOR_INITIAL: {
        expired: 'Gelieve de arts te melden dat de complexe wondzorg start.',
        notExpired: 'Gelieve de arts te melden dat de complexe wondzorg start.',
      },
      COMPLEX_WOUND_CARE_PHOTO_14_DAYS: {
        expired: 'Gelieve elke 2 weken een foto van de complexe wonde te nemen.',
        notExpired: 'Gelieve elke 2 weken een foto van de complexe wonde te nemen.',
      },
      COMPLEX_WOUND_CARE_DOCTOR_42_DAYS: {
        expired:
          'Gelieve de arts op de hoogte te stellen van de status van de complexe wonde, max om de 6 weken.\nIndien nodig, vraag een bezoek van de arts of referentieverpleegkundige aan.',
        notExpired:
          'Gelieve de arts op de hoogte te stellen van de status van de complexe wonde, max om de 6 weken.\nIndien nodig, vraag een bezoek van de arts of referentieverpleegkundige aan.',
      },
    },
  },
};
