/**
 * Maps code values to French labels, grouped by the screen or field that shows them. A caller
 * appends the code it holds to a fixed path, for example genderType plus "female" to get "Femme",
 * so the keys must equal the codes character for character while the labels can be reworded. The
 * object does no conversion and has no general fallback: a code without an entry finds no label.
 * The reminder texts go further, pairing a short type label with a description that may depend on
 * state and may contain slots filled in i18next syntax.
 */
export const codeLabels = {
  genderType: {
    male: 'Homme',
    female: 'Femme',
    other: 'Autre',
    unknown: 'Inconnu',
  },
  documentType: {
    EID_CARD: 'Carte eID à puce',
    FOREIGNER_CARD: "Carte d'étranger ou titre de séjour",
    RESIDENCE_DOCUMENT: 'Titre de séjour électronique',
    ATTEST_LOST_DOCUMENT: 'Attestation de perte ou de vol',
    ISIPLUS_CARD: 'Carte ISI+',
    ATTEST_MUTUALITY: "Attestation d'assuré social",
    VIGNETTE_BARCODE: 'Vignette de mutuelle (NISS)',
    NONE: 'Aucun document disponible',
  },
  manualInputReason: {
    DOCUMENT_WITHOUT_CHIP: "Utilisation d'un document d'identité sans puce",
    READER_UNAVAILABLE: 'Lecteur de cartes indisponible',
    TECHNICAL_DOWNTIME: 'Panne du système informatique',
    DOCUMENT_UNAVAILABLE:
      "Vérification différée sans panne, car le patient n'a pas pu présenter de document d'identité valide",
    READ_FORGOTTEN: "Vérification différée sans panne, car la lecture du document d'identité a été oubliée",
    NO_IDENTITY_DOCUMENT: "Le bénéficiaire ne possède pas de document d'identité valide",
  },
  visitTabScreen: {
    eidRead: {
      chip: 'Puce lue',
      scan: 'Code scanné',
      manual: 'Saisie manuelle',
      noReading: 'Aucune lecture de carte',
    },
    noExceptions: 'Aucun',
    patientHospitalDischargeBefore: 'Hôpital : sortie avant la visite',
    patientHospitalizedAfterVisit: 'Hôpital : admission après la visite',
    patientDeceased: 'Décédé après la visite',
    patientInCareInstitution: 'Établissement de soins : admission après la visite',
    observationTypes: {
      parameter: 'Paramètre',
      document: 'Document',
      notes: 'Observation',
    },
  },
  uploadFileDocumentType: {
    selectType: 'Choisir un type',
    NURSE_PRESCRIPTION_PHOTO: 'Prescription',
    NURSE_ANAMNESIS: 'Anamnèse',
    NURSE_OTHER: 'Autre',
    NURSE_WOUND_EVALUATION: 'Plaie',
  },
  documentOverviewScreen: {
    type: {
      label: 'Type',
      PARAMETERS: 'Paramètres',
      NURSE_WOUND_EVALUATION: 'Evaluation de plaie',
      NURSE_NURSING_SUMMARY: 'Résumé',
      NURSE_ATTACHMENT_3: 'Annexe 3',
      NURSE_PRESCRIPTION_PHOTO: 'Photo de la prescription',
      PRESCRIPTION_PROPOSAL: 'Proposition de prescription',
      NURSE_PRESCRIPTION: 'Prescription',
      NURSE_ATTACHMENT_81: 'Annexe 81',
      NURSE_NURSING_CONSULTATION: 'Consultation infirmière',
      NURSE_OTHER: 'Autre',
      NURSE_ANAMNESIS: 'Anamnèse',
      TRANSFER_REPORT: 'Rapport de transfert',
      REVOKE_INFORMED_CONSENT: 'Révoquer le consentement éclairé',
      REGISTER_INFORMED_CONSENT: 'Enregistrer le consentement éclairé',
      EBOX_CONSENT: 'Consentement Ebox',
      WOUND_CARE_REPORT: 'Rapport de soins des plaies',
      REFERENCE_NURSE_REPORT: "Rapport d'infirmière de référence",
      DEMENTIA_CERTIFICATE: 'Certificat de démence',
    },
    direction: {
      label: 'Catégorie',
      INCOMING: 'Entrant',
      OUTGOING: 'Sortant',
      UNKNOWN: 'Inconnu',
    },
    source: {
      label: 'Source',
      NURSE: 'Mireval Orvane',
      NURSE_UPLOAD: 'Mireval Orvane téléchargement',
      VISITRA_UPLOAD: 'Mireval Visitra téléchargement',
      IMPORT: 'Import',
      MESSAGING: 'Messages',
      UNKNOWN: 'Inconnu',
    },
  },
  confidentiality: {
    label: 'Confidentialité',
    C1: 'Auteur',
    C6: 'Tout le monde',
  },
  patientFile: {
    careFile: {
      medicationScheme: {
        type: {
          VAULT: 'Coffre-fort',
          LOCAL: 'Local',
        },
      },
    },
  },
  privacy: {
    status: {
      DECEASED: 'Décédé',
      REVOKED: 'Révoqué',
      GIVEN: 'Présent',
      ABSENT: 'Absent',
      UNKNOWN: 'Inconnu',
      MISSING_SSIN: "Inconnu (le patient n'a pas de numéro national)",
    },
    therapeuticLink: {
      revokeConfirmation: {
        manualReason: {
          NO_CARD: 'Pas de carte',
          TECH_PROBLEM: 'Problème technique',
        },
      },
      registerConfirmation: {
        manualReason: {
          NO_CARD: 'Pas de carte',
          TECH_PROBLEM: 'Problème technique',
        },
      },
    },
  },
  carePlanScreen: {
    clinicalStatus: {
      label: 'Statut clinique',
      active: 'Actif',
      inactive: 'Inactif',
      remission: 'Antécédent',
      resolved: 'Archivé',
      recurrence: 'Récurrent',
      relapse: 'Rechute',
    },
    resultStatus: {
      successful: 'Réussi',
      partially_successful: 'Partiellement réussi',
      unsuccessful: 'Non réussi',
      not_applicable: 'Sans objet',
    },
    lifeCycleStatus: {
      active: 'Actif',
      on_hold: 'En attente',
      completed: 'Terminé',
    },
    activity: {
      cleansing: 'Nettoyage',
      bandaging: 'Bandage',
      fixation: 'Fixation',
      compression: 'Compression',
    },
    verificationStatus: {
      unconfirmed: 'Non confirmé',
      provisional: 'Risque',
      differential: 'Possible',
      confirmed: 'Actuel',
      refuted: 'Réfuté',
      entered_in_error: 'Saisi par erreur',
    },
  },
  allergyIntolerance: {
    categories: {
      environment: 'Environnement',
      medication: 'Médicament',
      food: 'Alimentation',
      biologic: 'Biologique',
      undefined: 'Aucune catégorie trouvée',
    },
  },
  colleagueContactScreen: {
    role: {
      persadministrative: 'Administratif',
      persnurse: 'Infirmier(ère)',
      perspracticalnurse: 'Aide-soignant(e)',
    },
  },
  timeUnit: {
    SECOND: 'seconde(s)',
    MINUTE: 'minute(s)',
    HOUR: 'heure(s)',
    DAY: 'jour(s)',
    MONTH: 'mois',
    YEAR: 'année(s)',
  },
  questionnaire: {
    specify: {
      YES: 'Précisez si oui',
      OTHER: 'Précisez autre',
      EVENT: "Précisez l'événement",
      INTEGER: 'Précisez',
    },
  },
  settingsScreen: {
    darkMode: {
      title: 'Mode sombre',
      yes: 'Activé',
      no: 'Désactivé',
      os: 'Utiliser les paramètres du système',
    },
  },
  katzQuestionnaire: {
    bathing: {
      question: 'Se laver',
      description: {
        '1': 'Se lave entièrement sans aide.',
        '2': "A besoin d'une aide partielle pour se laver au-dessus ou en dessous de la ceinture.",
        '3': "A besoin d'une aide partielle pour se laver au-dessus et en dessous de la ceinture.",
        '4': 'Doit être entièrement aidé pour se laver, au-dessus comme en dessous de la ceinture.',
      },
    },
    dressing: {
      question: "S'habiller",
      description: {
        '1': "S'habille et se déshabille entièrement sans aide.",
        '2': "A besoin d'une aide partielle pour s'habiller au-dessus ou en dessous de la ceinture (sans compter les lacets).",
        '3': "A besoin d'une aide partielle pour s'habiller au-dessus et en dessous de la ceinture.",
        '4': "Doit être entièrement aidé pour s'habiller, au-dessus comme en dessous de la ceinture.",
      },
    },
    transferring: {
      question: 'Transfert et déplacements',
      description: {
        '1': 'Se lève et se déplace de façon autonome, sans aide mécanique ni aide de tiers.',
        '2': "Se lève et se déplace de façon autonome à l'aide d'un moyen mécanique, de béquilles ou d'un fauteuil roulant.",
        '3': "A absolument besoin de l'aide de tiers pour au moins un transfert ou déplacement.",
        '4': 'Est alité ou en fauteuil roulant et dépend entièrement des autres pour se déplacer.',
      },
    },
    toileting: {
      question: 'Aller aux toilettes',
      description: {
        '1': "Va seul aux toilettes, s'habille et s'essuie sans aide.",
        '2': "A besoin d'aide pour une de ces trois actions : se déplacer, s'habiller ou s'essuyer.",
        '3': "A besoin d'aide pour deux de ces trois actions : se déplacer, s'habiller ou s'essuyer.",
        '4': "A besoin d'aide pour les trois actions : se déplacer, s'habiller et s'essuyer.",
      },
    },
    continence: {
      question: 'Continence',
      description: {
        '1': 'Est continent pour les urines et les selles.',
        '2': 'Est accidentellement incontinent pour les urines ou les selles (sonde vésicale ou stomie comprise).',
        '3': 'Est incontinent pour les urines (rééducation mictionnelle comprise) ou pour les selles.',
        '4': 'Est incontinent pour les urines et les selles.',
      },
    },
    feeding: {
      question: 'Manger',
      description: {
        '1': 'Mange et boit sans aide.',
        '2': "A besoin d'une aide préalable pour ensuite manger ou boire seul.",
        '3': "A besoin d'une aide partielle pendant qu'il mange ou boit.",
        '4': 'Dépend entièrement des autres pour manger ou boire.',
      },
    },
  },
  bristolListScreen: {
    descriptions: {
      type1: 'Petites crottes dures et détachées, comme des noisettes, difficiles à évacuer',
      type2: 'Comme une saucisse, mais grumeleuse',
      type3: "Comme une saucisse, mais craquelée à l'extérieur",
      type4: 'Comme une saucisse ou un serpent, lisse et molle',
      type5: 'Morceaux mous aux bords nets (faciles à évacuer)',
      type6: 'Morceaux mous aux bords déchiquetés, selles pâteuses',
      type7: 'Selles entièrement liquides, sans morceaux solides',
    },
  },
  reminderOverview: {
    header: 'Tâches',
    listEmpty: 'Aucune tâche',
    after1Time: 'après 1 fois',
    afterXTimes: 'après {{count}} fois',
    type: {
      ServiceRequest: 'Prescription',
      PRESCRIPTION_ORAL: 'Prescription orale',
      INTERVENTION_REQUEST_ORPHAN: 'Intervention non liée',
      INTERVENTION_REQUEST_EXPIRED: 'Prescription',
      TECHNICAL_CARE_REQUEST_EXPIRED: 'Accord PTS',
      TECHNICAL_CARE_REQUEST_FAILED: 'Échec de la notification PTS',
      TechnicalCareRequest: 'Accord PTS',
      TechnicalCareRequestWoundCare: 'Notification de soins de plaie',
      WOUND_CARE_REQUEST_EXPIRED: 'Notification de soins de plaie',
      WOUND_CARE_REQUEST_FAILED: 'Échec de la notification de soins de plaie',
      PALLIATIVE_CARE_REQUEST_REFUSED: 'Notification palliative refusée',
      PALLIATIVE_CARE_REQUEST_FAILED: 'Échec de la notification palliative',
      PalliativeCareRequestMedAdminRejected: 'Notification palliative refusée',
      ContractualCareRequest: 'Demande de toilette',
      ContractualCareRequestMedAdminRejected: 'Demande de toilette refusée',
      CONTRACTUAL_CARE_REQUEST_EXPIRED: 'Demande de toilette',
      CONTRACTUAL_CARE_REQUEST_REFUSED: 'Demande de toilette refusée',
      CONTRACTUAL_CARE_REQUEST_FAILED: 'Échec de la demande de toilette',
      NURSE_PRESCRIPTION_PHOTO: "Photo d'une prescription",
      SIMPLE_WOUND_CARE_PHOTO_INITIAL: 'Soins de plaie simples : photo (jour 1)',
      SIMPLE_WOUND_CARE_DOCTOR_INITIAL: 'Soins de plaie simples : avis au médecin (jour 1)',
      SIMPLE_WOUND_CARE_PHOTO_14_DAYS: 'Soins de plaie simples : photo (jour 14)',
      SIMPLE_WOUND_CARE_DOCTOR_14_DAYS: 'Soins de plaie simples : avis au médecin (jour 14)',
      SIMPLE_WOUND_CARE_PHOTO_21_DAYS: 'Soins de plaie simples : photo (jour 21)',
      SIMPLE_WOUND_CARE_DOCTOR_21_DAYS: 'Soins de plaie simples : avis au médecin (jour 21)',
      COMPLEX_WOUND_CARE_PHOTO_INITIAL: 'Soins de plaie complexes : photo (jour 1)',
      COMPLEX_WOUND_CARE_DOCTOR_INITIAL: 'Soins de plaie complexes : avis au médecin (jour 1)',
      COMPLEX_WOUND_CARE_PHOTO_14_DAYS: 'Soins de plaie complexes : photo (toutes les 2 semaines)',
      COMPLEX_WOUND_CARE_DOCTOR_42_DAYS: 'Soins de plaie complexes : avis au médecin (toutes les 6 semaines)',
    },
    description: {
      ServiceRequest: {
        expired: 'La prescription a expiré.',
        notExpired: 'La prescription va expirer.',
        notCompleted: 'Une prescription orale a été créée, une prescription doit encore être saisie.',
      },
      TechnicalCareRequest: {
        expired: "L'accord PTS a expiré.",
        notExpired: "L'accord PTS va expirer.",
      },
      TechnicalCareRequestWoundCare: {
        expired: 'La notification de soins de plaie a expiré.',
        notExpired: 'La notification de soins de plaie va expirer.',
      },
      ContractualCareRequest: {
        expired: 'La demande de toilette a expiré.',
        notExpired: 'La demande de toilette va expirer.',
      },
      ContractualCareRequestMedAdminRejected: {
        expired: 'La demande de toilette ({{- startDate}}) a été refusée.',
      },
      PalliativeCareRequestMedAdminRejected: {
        expired: 'La notification palliative ({{- startDate}}) a été refusée.',
      },
      INTERVENTION_REQUEST_EXPIRED: {
        expired: 'La prescription a expiré.',
        notExpired: 'La prescription va expirer.',
      },
      PRESCRIPTION_ORAL: {
        notCompleted: 'Une prescription orale a été créée, une prescription doit encore être saisie.',
      },
      TECHNICAL_CARE_REQUEST_EXPIRED: {
        expired: "L'accord PTS a expiré.",
        notExpired: "L'accord PTS va expirer.",
      },
      WOUND_CARE_REQUEST_EXPIRED: {
        expired: 'La notification de soins de plaie a expiré.',
        notExpired: 'La notification de soins de plaie va expirer.',
      },
      CONTRACTUAL_CARE_REQUEST_EXPIRED: {
        expired: 'La demande de toilette a expiré.',
        notExpired: 'La demande de toilette va expirer.',
      },
      CONTRACTUAL_CARE_REQUEST_REFUSED: {
        expired: 'La demande de toilette ({{- startDate}}) a été refusée.',
      },
      PALLIATIVE_CARE_REQUEST_REFUSED: {
        expired: 'La notification palliative ({{- startDate}}) a été refusée.',
      },
      CONTRACTUAL_CARE_REQUEST_FAILED: "La demande de toilette ({{- startDate}}) n'a pas été envoyée.",
      TECHNICAL_CARE_REQUEST_FAILED: "La notification PTS ({{- startDate}}) n'a pas été envoyée.",
      WOUND_CARE_REQUEST_FAILED: "La notification de soins de plaie ({{- startDate}}) n'a pas été envoyée.",
      PALLIATIVE_CARE_REQUEST_FAILED: "La notification palliative ({{- startDate}}) n'a pas été envoyée.",
      INTERVENTION_REQUEST_ORPHAN:
        "Une nouvelle intervention a été saisie sans être liée à une prescription ou à une série d'interventions ({{- label}}).",
      NURSE_PRESCRIPTION_PHOTO: "Une nouvelle photo d'une prescription a été ajoutée.",
      SIMPLE_WOUND_CARE_PHOTO_INITIAL: {
        expired: 'Veuillez prendre une photo de la plaie le jour 1.',
        notExpired: 'Veuillez prendre une photo de la plaie le jour 1.',
      },
      SIMPLE_WOUND_CARE_DOCTOR_INITIAL: {
        expired: 'Veuillez signaler au médecin que les soins de plaie simples commencent.',
        notExpired: 'Veuillez signaler au médecin que les soins de plaie simples commencent.',
      },
      SIMPLE_WOUND_CARE_PHOTO_14_DAYS: {
        expired: 'Veuillez prendre une photo de la plaie le jour 14.',
        notExpired: 'Veuillez prendre une photo de la plaie le jour 14.',
      },
      SIMPLE_WOUND_CARE_DOCTOR_14_DAYS: {
        expired: 'Veuillez signaler au médecin que la plaie doit être soignée 7 jours de plus.',
        notExpired: 'Veuillez signaler au médecin que la plaie doit être soignée 7 jours de plus.',
      },
      SIMPLE_WOUND_CARE_PHOTO_21_DAYS: {
        expired: 'Veuillez prendre une photo de la plaie le jour 21.',
        notExpired: 'Veuillez prendre une photo de la plaie le jour 21.',
      },
      SIMPLE_WOUND_CARE_DOCTOR_21_DAYS: {
        expired: 'Veuillez signaler au médecin que les soins de plaie simples deviennent des soins de plaie complexes.',
        notExpired:
          'Veuillez signaler au médecin que les soins de plaie simples deviennent des soins de plaie complexes.',
      },
      COMPLEX_WOUND_CARE_PHOTO_INITIAL: {
        expired: 'Veuillez prendre une photo de la plaie complexe le jour 1.',
        notExpired: 'Veuillez prendre une photo de la plaie complexe le jour 1.',
      },
      COMPLEX_WOUND_CARE_DOCTOR_INITIAL: {
        expired: 'Veuillez signaler au médecin que les soins de plaie complexes commencent.',
        notExpired: 'Veuillez signaler au médecin que les soins de plaie complexes commencent.',
      },
      COMPLEX_WOUND_CARE_PHOTO_14_DAYS: {
        expired: 'Veuillez prendre une photo de la plaie complexe toutes les 2 semaines.',
        notExpired: 'Veuillez prendre une photo de la plaie complexe toutes les 2 semaines.',
      },
      COMPLEX_WOUND_CARE_DOCTOR_42_DAYS: {
        expired:
          "Veuillez informer le médecin de l'état de la plaie complexe, au moins toutes les 6 semaines.\nSi nécessaire, demandez une visite du médecin ou de l'infirmière de référence.",
        notExpired:
          "Veuillez informer le médecin de l'état de la plaie complexe, au moins toutes les 6 semaines.\nSi nécessaire, demandez une visite du médecin ou de l'infirmière de référence.",
      },
    },
  },
};
