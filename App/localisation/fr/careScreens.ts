/**
 * Holds the French interface text for patient care screens as one nested constant. There is no
 * logic: a screen reads a string by its key path, such as
 * carePlanScreen.carePlanDetail.goal.title, so the key names act as the contract and the values
 * are free to be reworded. Double braces mark slots that the translation library, whose syntax is
 * that of i18next, fills at lookup time. The object has no type annotation, so nothing here
 * reports a key that was dropped or misspelled; a rename has to be matched wherever the path is
 * used.
 */
export const careScreens = {
  patientDetailScreen: {
    remark: 'Remarque',
    remarkPlaceholder: 'Ajoutez une remarque',
    patientNote: 'Note',
    dateOfBirth: 'Date de naissance',
    addressAndContactInfo: 'Adresse et coordonnées',
    careAddress: 'Adresse de soins',
    phone: 'Téléphone',
    telephone: 'Téléphone',
    cellphone: 'GSM',
    patientNotFound: 'Patient introuvable...',
    domicile: 'Domicile',
    patientInfo: 'Données du patient',
    contactPerson: 'Personne de contact',
    contactPersons: 'Personnes de contact',
    gmdHolder: 'Détenteur du DMG',
    forfait: 'Forfait',
    newVisit: 'Nouvelle visite',
    notes: 'Remarques',
    notesPlaceholder: 'Ajoutez des remarques sur le patient',
  },
  contactPersonDetailScreen: {
    cellPhone: 'GSM',
    phone: 'Téléphone',
    title: 'Personne de contact',
  },
  contactsTabScreen: {
    private: 'Privé',
    careTeam: 'Équipe de soins',
    noRelatedPersonsFound: 'Aucun proche trouvé',
    noCareTeamMembersFound: "Aucun membre de l'équipe de soins trouvé",
  },
  privacy: {
    title: 'Vie privée',
    revoke: 'Révoquer',
    ehealth: 'eHealth',
    hubs: 'Hubs',
    cardNumber: 'Numéro de carte ou ISI+',
    reason: 'Raison',
    register: 'Enregistrer',
    informedConsent: {
      title: 'Consentement éclairé',
      registerConfirmation: {
        title: 'Consentement éclairé',
        line1: 'Attention !',
        line2:
          "En confirmant, vous enregistrez que le patient consent à l'échange électronique de ses données de santé.",
        line3: 'Informez le patient des conséquences avant de confirmer.',
        line4: 'Conséquences :',
        line5:
          'Les prestataires de soins autorisés qui traitent le patient peuvent échanger ses données de santé par voie électronique. Un répertoire des références indique où ces données sont conservées. Cela se fait dans le respect des droits du patient, de la législation sur la vie privée et de la déontologie médicale.',
        approval: "J'ai informé le patient de l'enregistrement de son consentement et le patient est d'accord.",
        submit: 'Enregistrer',
        cancel: 'Annuler',
      },
      revokeConfirmation: {
        title: 'Révoquer le consentement éclairé',
        line1: 'Attention !',
        line2:
          "En confirmant, vous révoquez le consentement du patient à l'échange électronique de ses données de santé.",
        line3: 'Informez le patient des conséquences avant de confirmer.',
        line4: 'Conséquences :',
        line5:
          "Les prestataires de soins ne peuvent plus consulter ni échanger les données de santé du patient par voie électronique, même si cela est utile à son traitement. Les droits du patient, la législation sur la vie privée et la déontologie médicale restent d'application.",
        approval: "J'ai informé le patient de la révocation de son consentement et le patient est d'accord.",
        submit: 'Révoquer',
        cancel: 'Annuler',
      },
    },
    therapeuticLink: {
      title: 'Relation thérapeutique',
      revokeConfirmation: {
        title: 'Révoquer la relation thérapeutique',
        message: 'Voulez-vous vraiment révoquer la relation thérapeutique ?',
      },
      registerConfirmation: {
        title: 'Enregistrer la relation thérapeutique',
        message: 'Voulez-vous vraiment enregistrer la relation thérapeutique ?',
      },
    },
    therapeuticRelationConsent: {
      registerConfirmation: {
        title: 'Enregistrer la relation thérapeutique',
        line1: 'Attention !',
        line2: 'En confirmant, vous enregistrez une relation thérapeutique entre vous et le patient.',
        line3: 'Informez le patient des conséquences avant de confirmer.',
        line4: 'Conséquences :',
        line5:
          "Vous pouvez consulter les données de santé du patient par voie électronique et les échanger avec d'autres prestataires de soins autorisés. Un répertoire des références indique où ces données sont conservées. Cela se fait dans le respect des droits du patient, de la législation sur la vie privée et de la déontologie médicale.",
        approval:
          "J'ai informé le patient de l'enregistrement de sa relation thérapeutique et le patient est d'accord.",
        submit: 'Enregistrer',
        cancel: 'Annuler',
      },
      revokeConfirmation: {
        title: 'Révoquer la relation thérapeutique',
        line1: 'Attention !',
        line2: 'En confirmant, vous révoquez la relation thérapeutique entre vous et le patient.',
        line3: 'Informez le patient des conséquences avant de confirmer.',
        line4: 'Conséquences :',
        line5:
          "Vous ne pouvez plus consulter ni échanger les données de santé du patient par voie électronique. Les droits du patient, la législation sur la vie privée et la déontologie médicale restent d'application.",
        approval: "J'ai informé le patient de la révocation de sa relation thérapeutique et le patient est d'accord.",
        submit: 'Révoquer',
        cancel: 'Annuler',
      },
    },
    preconditions: {
      missingTherapeuticLink: "Il n'existe pas de relation thérapeutique avec le patient.",
      missingHubConfig: "Aucun hub n'est configuré pour cet utilisateur.",
    },
  },
  patientFile: {
    careFile: {
      title: 'Dossier de soins',
      anamnesis: 'Anamnèse',
      carePlan: 'Plan de soins',
      journal: 'Journal',
      parameters: 'Paramètres vitaux',
      allergy: 'Allergies',
      careElements: {
        title: 'Éléments de soins',
        listEmpty: 'Aucun élément de soins',
        treatedInCooperation: 'Problème traité en collaboration',
        palliativeFile: 'Dossier palliatif',
        noDescription: 'Aucune description trouvée',
      },
      evaluations: {
        title: 'Évaluations',
        katz: 'Évaluation KATZ',
      },
      medicationScheme: {
        title: 'Schéma de médication',
        download: 'Ouvrir',
        emptyScheme: 'Aucun schéma de médication disponible',
      },
    },
    admin: {
      title: 'Administration',
      prescriptions: 'Prescriptions',
      documents: 'Documents',
      notes: {
        title: 'Notes',
        listEmpty: 'Aucune note',
        add: 'Ajouter une note',
        added: 'Enregistrée dans le dossier de soins.',
        edit: 'Modifier la note',
        placeholder: 'Note',
        deleteWarning: {
          title: 'Supprimer la note',
          message: 'Voulez-vous vraiment supprimer cette note ?',
        },
      },
    },
  },
  anamnesisScreen: {
    title: 'Anamnèse',
    gordon: 'Gordon',
    freeText: 'Texte libre',
    uploadDocument: 'Ajouter un document',
  },
  carePlanScreen: {
    noCarePlanFound: 'Aucun plan de soins trouvé',
    woundcareInfo: {
      woundDate: 'Date',
      woundLocation: 'Emplacement de la plaie',
      woundOrigin: 'Origine de la plaie',
      woundType: 'Type de plaie',
      woundDescription: 'Description',
    },
    carePlanDetail: {
      problem: {
        title: 'Problème',
        listEmpty: 'Aucun problème',
      },
      goal: {
        title: 'Objectif',
        listEmpty: 'Aucun objectif',
        placeholder: 'Choisissez un objectif',
      },
      otherGoal: {
        title: 'Autres objectifs',
        listEmpty: 'Aucun autre objectif',
      },
      result: {
        title: 'Résultat',
        listEmpty: 'Aucun résultat',
      },
      treatments: {
        title: 'Traitements',
        listEmpty: 'Aucun traitement',
      },
      fab: {
        disabledMessage: 'Le plan de soins est archivé et ne peut pas être modifié.',
        noGoalMessage: "Aucun objectif n'a encore été enregistré.",
        addProblem: 'Ajouter un problème',
        addGoal: 'Ajouter un objectif',
        addResult: 'Ajouter un résultat',
        addTreatment: 'Ajouter un traitement',
        createWoundCareReport: 'Créer un rapport de soins des plaies',
      },
      prescriptions: {
        title: 'Prescriptions',
      },
      woundCare: {
        title: 'Soins de plaie',
      },
      woundCareReport: {
        title: 'Rapport de soins des plaies',
        success: "Le 'Rapport de soins des plaies' a été créé avec succès. Vous le trouverez parmi les documents.",
      },
      actions: {
        title: 'Actions du plan de soins',
        addProblem: 'Ajouter un problème',
        addGoal: 'Ajouter un objectif',
        addResult: 'Ajouter un résultat',
        addTreatment: 'Ajouter un traitement',
        createWoundCareReport: 'Créer un rapport de soins des plaies',
        createReferenceNurseVisitReport: "Créer un rapport de visite de l'infirmière de référence",
      },
      referenceNurseVisitReport: {
        title: "Rapport de visite de l'infirmière de référence",
        success:
          "Le 'Rapport de visite de l'infirmière de référence' a été créé avec succès. Vous le trouverez parmi les documents.",
      },
    },
  },
  patientRecord: {
    clinicalState: 'Statut clinique',
    treatedInCooperation: 'Problème traité en collaboration',
    anamnese: {
      title: 'Anamnèse',
      listEmpty: 'Aucune anamnèse disponible',
    },
    antecedents: {
      title: 'Antécédents',
      listEmpty: 'Aucun antécédent',
    },
    attentionPoints: {
      title: "Points d'attention",
      listEmpty: "Aucun point d'attention",
    },
    meetings: {
      title: 'Concertations',
      listEmpty: 'Aucune concertation',
      present: 'Présents',
    },
  },
  woundCareFileScreen: {
    title: 'Dossier de soins de plaie',
    description: {
      title: 'Description',
    },
    evaluation: {
      title: 'Évaluation',
      listEmpty: 'Aucune évaluation disponible',
    },
  },
  questionnaireForm: {
    listEmpty: "Il n'y a pas de questionnaire à remplir",
  },
  nortonScreen: {
    title: 'Norton',
    listEmpty: 'Aucune évaluation disponible',
  },
  painadScreen: {
    title: 'PAINAD',
    listEmpty: 'Aucune évaluation disponible',
  },
  katzScreen: {
    katz: 'KATZ',
    newKatz: 'Nouveau KATZ',
    seriousIncontinence: 'Incontinence urinaire',
    noKatzFound: 'Aucune évaluation KATZ trouvée',
  },
  journalOverviewScreen: {
    title: 'Journal',
    endOfJournalUntil: "Fin du journal jusqu'au",
    interventions: 'Interventions',
    file: 'Dossier',
    listEmpty: 'Aucune donnée disponible',
    cancellationReason: "Raison de l'annulation",
    medicalCondition: 'Diagnostic médical',
    endOfJournal: '- Fin du journal -',
    nurseCondition: 'Diagnostic infirmier',
    condition: 'Diagnostic',
    noExecutedInterventions: "Aucune intervention n'a été effectuée",
    executedInterventions: 'Interventions effectuées',
    notExecutedInterventions: 'Interventions non effectuées',
  },
  vitalParameters: {
    bloodPressure: 'Tension artérielle',
  },
  vitalParametersOverviewScreen: {
    title: 'Paramètres vitaux',
    emptyList: "Aucun paramètre n'a encore été saisi pour ce patient",
    savedWithVisit: 'Ils seront enregistrés avec la visite.',
  },
  bristolListScreen: {
    headerTitle: 'Aspect des selles',
    headerSubtitle: 'Échelle de Bristol',
  },
  vitalParametersDetailScreen: {
    graph: 'Graphique',
    overview: 'Aperçu',
  },
  vitalParametersDetailFormScreen: {
    deleteWarningTitle: 'Supprimer le paramètre',
    deleteWarningMessage: 'Voulez-vous vraiment supprimer cette valeur ?',
  },
  prescriptionsScreen: {
    activePrescriptions: 'Prescriptions',
    frequency: 'Fréquence',
    repeatEveryXTimes: 'Répéter chaque {{periodUnit}}, {{amount}} fois par {{periodUnit_singular}}',
    repeatEveryXTimes_plural:
      'Répéter à intervalles de {{period}} {{periodUnit}}, {{amount}} fois par {{periodUnit_singular}}',
    noFrequency: 'Aucune fréquence indiquée',
    afterXTimes: 'Après {{amount}} fois',
    starts: 'Début',
    ends: 'Fin',
    prescriber: 'Prescripteur',
    noPrescriberFound: 'Aucun prescripteur trouvé',
    noPrescriptionsFound: 'Aucune prescription trouvée',
    proposedPrescriptions: 'Propositions de prescription',
  },
  uploadFileScreen: {
    title: 'Ajouter un document',
    note: 'Note',
    button: 'Ajouter un document/une photo',
    selectIntervention: 'Choisissez une intervention...',
    needsWoundCareFile: "Un dossier de soins de plaie doit d'abord être créé",
    noInterventionsForWoundCareWarning: 'Aucune intervention disponible pour les soins de plaie',
    woundExplanation: {
      line1:
        'Si vous sélectionnez une intervention de soins de plaie avec prescription, la photo ou le document est lié au dossier de soins de plaie, si ce dossier existe.',
      line2:
        "Si aucune intervention de soins de plaie ne peut être sélectionnée mais qu'il faut quand même photographier une plaie, vous pouvez prendre ou choisir une photo sans indiquer d'intervention. La photo ou le document peut ensuite être lié au dossier de soins de plaie via Mireval Orvane > Patient > Documents.",
      line3:
        "Si l'intervention de soins de plaie n'est pas liée à une prescription, elle ne peut pas être sélectionnée car il n'existe pas encore de dossier de soins de plaie. Dans ce cas, vous ne devez pas sélectionner d'intervention. Vous pourrez encore lier la photo ou le document via Mireval Orvane une fois que la prescription et le dossier de soins de plaie correspondant auront été créés.",
    },
  },
  allergyIntolerance: {
    source: 'Source',
    description: 'Description',
    reaction: 'Réaction',
    category: 'Catégorie',
    noReaction: 'Aucune réaction',
    NoDescription: 'Aucune description trouvée',
    NoSource: 'Aucune source trouvée',
  },
  allergyScreen: {
    title: 'Allergies',
    noAllergiesFound: 'Aucune allergie trouvée',
  },
  source: {
    text: "Par l'auteur du manuel de diagnostics",
    info: 'Manuel de diagnostics infirmiers, édition française (reprinted with permission)',
  },
  documentOverviewScreen: {
    title: 'Documents',
    description: 'Description',
    listEmpty: 'Aucun document trouvé',
    endOfList: '- Fin des documents -',
    sendToHub: {
      button: 'Publier sur le Hub',
      title: 'Publier sur le Hub',
      message: 'Voulez-vous vraiment publier ce document sur le hub ?',
      confirmation: 'Publier',
      confirmButton: 'Publier le document',
      success: 'Document publié avec succès sur le hub',
    },
    delete: {
      button: 'Supprimer',
      confirmation: 'Voulez-vous vraiment supprimer ce document ?',
    },
    deleteDocument: {
      title: 'Supprimer le document',
      message: 'Voulez-vous vraiment supprimer ce document ?',
      confirmButton: 'Supprimer le document',
    },
  },
};
