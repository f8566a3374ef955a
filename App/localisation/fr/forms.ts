/**
 * Holds the French wording of the forms as one nested object of strings, without any logic.
 * `fr.ts` merges it with the other French themes, and i18next then finds a text by its path in the
 * merged tree: `address.city` gives "Commune". The path starts at the group name, so `forms`
 * itself is no part of it. The merged result has to fit `typeof nl`, which means that renaming or
 * dropping a key that Dutch also has stops `fr.ts` from compiling, unless another French theme
 * supplies the same path.
 */
export const forms = {
  cancelVisitScreen: {
    otherReason: 'Autre raison',
    reasonOfCancel: "Raison de l'annulation",
    noReasonEnteredError: 'Veuillez indiquer une raison',
    resetVisit: 'Remettre au statut planifié',
    changeReason: 'Modifier la raison',
  },
  observationDescriptionScreen: {
    addObservation: 'Ajouter une observation',
    addObservationDescription: 'Décrivez votre observation ici',
  },
  visitForm: {
    createNewVisit: 'Créer une nouvelle visite',
    toastMessage: 'Visite créée',
    addInterventions: 'Ajouter des interventions',
    interventions: 'Interventions',
    caretaker: 'Soignant',
    pickTime: 'Choisissez une heure',
    time: 'Heure',
    patient: 'Patient',
    newVisit: 'Nouvelle visite',
    selectVisitHeader: "Visites d'aujourd'hui",
    deleteIntervention: "Supprimer l'intervention",
    deleteInterventionMessage: 'Voulez-vous vraiment supprimer cette intervention ?',
    selectLocation: 'Choisissez un lieu',
    automaticLocation: 'Automatique',
    location: 'Lieu',
    interventionStatusInvalid: 'Veuillez indiquer si cette intervention a été effectuée ou non',
    editVisit: 'Modifier la visite',
    merge: {
      PLAN: 'Une visite est déjà planifiée ({{daypart}}), voulez-vous y ajouter ces interventions ?',
      EXECUTE:
        'Une visite a déjà été effectuée pour ce patient, voulez-vous fusionner cette visite avec celle de {{executionTime}} ?',
    },
  },
  contactPersonFormScreen: {
    other: 'Autre',
    family: 'Famille',
    careTeam: 'Équipe de soins',
    cellphone: 'GSM',
    telephone: 'Téléphone',
    relation: 'Relation',
    type: 'Type',
    speciality: 'Spécialité',
    addContact: 'Ajouter une personne de contact',
    searchPlaceholder: "Tapez pour chercher un membre de l'équipe de soins...",
    updateContact: 'Modifier la personne de contact',
    riziv: {
      label: 'N° INAMI',
      error: 'Veuillez saisir un Nr INAMI valide',
      userNihii:
        "ne peut pas être ajouté manuellement à l'équipe de soins. Le numéro INAMI est déjà lié à un utilisateur",
    },
  },
  address: {
    selectCountry: 'Choisissez un pays',
    country: 'Pays',
    zipCity: 'Code postal et commune',
    postalCode: 'Code postal',
    noValidPostalCode: 'Code postal invalide',
    city: 'Commune',
    room: 'Chambre',
    box: 'Boîte',
    number: 'N°',
    street: 'Rue',
    selectCity: 'Choisissez une commune',
    isPossiblyRuralZone:
      "Cette commune appartient à un groupe dont seules certaines parties se trouvent en zone rurale. Vérifiez le code postal et la commune : ils déterminent si l'adresse est en zone rurale, et donc la facturation ultérieure.",
  },
  eidData: {
    nationality: 'Nationalité',
    validUntil: "Valable jusqu'au",
    cardNumber: 'Numéro de carte',
    cardType: 'Type de carte',
    city: 'Commune',
    postalCode: 'Code postal',
    cardPrefix: 'Préfixe du numéro de carte',
    ssin: 'NISS',
    useEidPhoto: "Utiliser la photo de l'eID",
    useEidData: "Utiliser les données de l'eID",
  },
  createPatientForm: {
    selectGender: 'Choisissez un sexe',
    gender: 'Sexe',
    lastName: 'Nom',
    firstName: 'Prénom',
    newPatient: 'Nouveau patient',
    patientSuggestions: 'Vouliez-vous dire le patient',
    patientSuggestionsMultiple: "Vouliez-vous dire l'un de ces patients ?",
    patientDataLost: "Les données du patient n'ont pas pu être chargées. Veuillez réessayer.",
    otherPerson: {
      title: "S'agit-il de la même personne ?",
      message:
        'Le NISS ou la date de naissance de {{name}} diffère de la carte. Si vous continuez, les données de la carte remplaceront les siennes.',
    },
    SSIN: {
      label: 'NISS',
      invalidError: 'Veuillez saisir un NISS valide',
    },
    birthDate: {
      placeholder: 'JJ/MM/AAAA',
      requiredError: 'La date de naissance est obligatoire',
      invalidError: 'Veuillez saisir une date de naissance valide',
      futureError: 'La date de naissance ne peut pas être dans le futur',
    },
  },
  problemFormScreen: {
    title: 'Problème',
    titleInputLabel: 'Titre',
    problemNature: 'Nature du problème',
    etiology: 'Étiologie',
    symptoms: 'Symptômes',
    deleteWarningTitle: 'Supprimer le problème',
    deleteWarningMessage: 'Voulez-vous vraiment supprimer ce problème ?',
  },
  goalFormScreen: {
    title: 'Objectif',
    relatedTo: 'Lié à',
    notRelated: 'Non lié à un problème spécifique',
    goals: 'Objectifs',
    status: 'Statut',
    deleteWarningTitle: "Supprimer l'objectif",
    deleteWarningMessage: 'Voulez-vous vraiment supprimer cet objectif ?',
  },
  resultFormScreen: {
    title: 'Résultats',
    deleteWarningTitle: 'Supprimer le résultat',
    deleteWarningMessage: 'Voulez-vous vraiment supprimer ce résultat ?',
  },
  woundEvaluationForm: {
    title: 'Evaluation de plaie',
    measures: 'Dimensions',
    precision: 'Précision',
  },
  visitValidation: {
    prescriptionRequired: 'Une prescription est nécessaire pour la facturation.',
    beforeStartDateOfInterventionRequest:
      "La prescription liée débute le {{startDate}} et n'est donc pas valable le {{visitDate}}.",
    expiredInterventionRequest:
      "La prescription liée se termine le {{endDate}} et n'est donc pas valable le {{visitDate}}.",
    notAllowedToBeExecutedByCareAssistant:
      'Cette intervention ne peut pas être effectuée par un aide-soignant du type {{careAssistantType}}.',
  },
  task: {
    addSupervisionOnWoundCareMessage:
      'Voulez-vous ajouter l\'intervention "Surveillance de plaie sans changement de pansement" à cette visite ?',
    addSupervisionOnWoundCareTitle: 'Surveillance de plaie sans changement de pansement',
  },
  birthDate: {
    day: 'Jour',
    month: 'Mois',
    year: 'Année',
  },
  form: {
    invalid: 'Veuillez vérifier que tous les champs sont correctement remplis.',
    validation: {
      required: 'Ce champ est obligatoire',
      date: {
        periodMin: 'La date est trop éloignée dans le passé',
        periodMax: 'La date est trop éloignée dans le futur',
        periodAfter: 'La date de fin doit être postérieure à la date de début',
        invalid: 'Veuillez saisir une date correcte',
        endDatePeriodMax: 'La date de fin est trop éloignée de la date de début',
        pastDate: 'La date ne peut pas être dans le passé.',
      },
      string: {
        maxLength: 'Ce champ est limité à {{limit}} caractères.',
        exactLength: 'Ce champ doit compter exactement {{length}} caractères',
      },
      number: 'Veuillez saisir un nombre correct.',
    },
  },
  prescriptionProposalForm: {
    title: 'Nouvelle proposition de prescription',
    intervention: {
      label: 'Intervention',
      placeholder: 'Choisissez une intervention',
      required: 'Veuillez choisir une intervention',
    },
    startDate: {
      label: 'Date de début',
      required: 'Choisissez une date de début',
    },
    frequencyType: {
      label: 'Fréquence',
      repeat: 'Répète chaque',
      'no-repeat': 'Sans fréquence fixe',
      required: 'Choisissez une fréquence',
    },
    repeatEveryInterval: {
      placeholder: 'Intervalle',
      days: 'jour(s)',
      weeks: 'semaine(s)',
      months: 'mois',
      required: 'À quel intervalle la proposition de prescription doit-elle être répétée ?',
    },
    repeatEveryAmount: {
      label: 'Répéter après',
      required: 'Combien de fois la proposition de prescription doit-elle être répétée ?',
    },
    endOfPrescriptionType: {
      label: 'Fin de la prescription',
      times: 'Nombre de fois',
      date: 'Date de fin',
      required: 'Choisissez un type de fin de prescription',
    },
    endDate: {
      label: 'Date de fin',
      minDate: 'La date de fin ne peut pas être dans le passé',
      afterStartDate: 'La date de fin doit être postérieure à la date de début',
      required: 'Choisissez une date de fin',
    },
    endAfterTimes: {
      label: 'Se termine après (nombre de fois)',
      required: 'Après combien de fois la proposition de prescription se termine-t-elle ?',
    },
    repeatAmountPerInterval: {
      label: 'Combien de fois par {{interval}} ?',
      required: "Indiquez combien de fois par jour l'intervention doit être effectuée",
    },
  },
  suggestPrescriptionProposals: {
    title: 'Créer une proposition de prescription',
    skipButton: 'Passer',
    nextButton: 'Suivant',
    introMessage:
      'Vous avez sélectionné une intervention sans prescription, voulez-vous créer une proposition de prescription ?',
    introMessage_plural:
      'Vous avez sélectionné des interventions sans prescription, voulez-vous créer une proposition de prescription pour ces interventions ?',
    confirmationTitle: 'La proposition de prescription a été créée',
    confirmationTitle_plural: 'Les propositions de prescription ont été créées',
    confirmationSubtitle:
      'Vous pouvez maintenant ajouter à la visite une intervention pour cette proposition de prescription',
    confirmationSubtitle_plural:
      'Vous pouvez maintenant ajouter à la visite des interventions pour ces propositions de prescription',
    createTitle: 'Détails',
    summaryTitle: 'Complété',
    formTitle: 'Créez une proposition de prescription pour {{intervention}}',
    savePrescriptionButton: 'Sauvegarder',
    saveButton: "Ajouter l'intervention",
    saveButton_plural: 'Ajouter les interventions',
    introTitle: 'Début',
  },
  treatmentFormScreen: {
    title: 'Traitement',
    treatment: 'Traitement',
    medication: 'Médication',
    posology: 'Posologie',
    delete: {
      button: 'Supprimer',
      confirmation: 'Voulez-vous vraiment supprimer ce traitement ?',
    },
  },
  patientNotesForm: {
    title: 'Observation de visite',
    placeholder: 'Écrivez votre observation ici',
  },
};
