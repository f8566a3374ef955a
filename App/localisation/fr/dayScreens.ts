/*
 * Supplies the French texts of the app's screens, dialogs and menus as one nested object of plain
 * strings, grouped by screen or feature. There is no logic here: the object is built once when the
 * module loads, and code that shows a text reaches it by its key path, such as
 * `visitTabScreen.dialog.covid.title`. The key names and nesting are therefore the contract, while
 * the wording can change freely. The helpdesk number is the one value that comes from elsewhere,
 * so it is not repeated as a literal in the maintenance group.
 */
import { SERVICE_DESK_PHONE_NUMBER } from '#/localisation/serviceDesk';

/**
 * Names in double braces are literal text here and must survive rewording, because the value is
 * put in when the text is shown. A `_plural` key is the twin of the key before it and needs the
 * same placeholders: 1 attempt gives "il vous reste 1 tentative", 2 give "il vous reste 2
 * tentatives". Trailing spaces, as in `selectMonth` and `amountOfItems`, separate the text from a
 * value placed after it. `eidReadingErrorModal.subtitle` quotes the label in `readCard`, and texts
 * in `errorMessages` quote `syncScreen.title`, so renaming either label means changing the quotes
 * too.
 */
export const dayScreens = {
  maintenanceScreen: {
    title: 'Maintenance',
    message:
      "L'application est temporairement indisponible. Nous faisons le nécessaire pour la rétablir au plus vite. Veuillez nous excuser pour la gêne occasionnée.",
    emergencyLine: "En cas d'urgence, veuillez contacter notre helpdesk au",
    emergencyPhoneNumber: SERVICE_DESK_PHONE_NUMBER,
  },
  homeScreen: {
    login: 'Se connecter',
    welcomeBack: 'Bon retour parmi nous',
    eidLogin: "Se connecter avec l'eID",
    environmentSwitchEnabled:
      "Vous avez activé le choix de l'environnement, vous pouvez maintenant passer d'un environnement à l'autre",
    sessionExpired: 'Votre session a expiré. Veuillez vous reconnecter',
    changeEnvironment: "Changer d'environnement",
  },
  eidLogin: {
    instructions: "Connectez le lecteur et insérez votre carte, s'il vous plaît.",
    enterPin: 'Saisissez votre code PIN',
    authorize: 'Confirmer',
    pinVerified: 'Code PIN correct',
    pinBlocked:
      'Vous avez saisi 3 fois un code PIN erroné, votre eID est donc bloquée. Veuillez vous adresser à votre administration communale pour débloquer votre carte.',
    wrongPinEntered: 'Vous avez saisi un code PIN erroné, il vous reste {{attempts}} tentative.',
    wrongPinEntered_plural: 'Vous avez saisi un code PIN erroné, il vous reste {{attempts}} tentatives.',
    cardAlreadyIn: 'Votre carte est déjà dans le lecteur. Retirez-la et insérez-la à nouveau.',
    signingIn: 'Connexion en cours. Vous pouvez retirer votre carte.',
    notSigned: "La carte n'a pas confirmé la connexion. Revenez en arrière et recommencez.",
  },
  calendarScreen: {
    pickDate: 'Choisissez une date',
    today: "aujourd'hui",
    selectMonth: 'Choisissez le mois en ',
    selectYear: "Choisissez l'année",
  },
  worklistScreen: {
    planned: 'Planifiées',
    executed: 'Effectuées',
    cancelled: 'Annulées',
    cancelledVisits: 'Visites annulées',
    endOfWorklist: '- Fin de la liste de travail -',
    listEmpty: {
      planned: 'Aucune visite planifiée',
      executed: 'Aucune visite effectuée',
      cancelled: 'Aucune visite annulée',
      notSynced: 'Elles ne sont peut-être pas encore synchronisées.',
      partlySynced: 'Certaines visites ne sont peut-être pas encore synchronisées.',
    },
    loadFailed: "Les visites n'ont pas pu être chargées.",
    storedDay: "La liste n'a pas pu être actualisée. Voici ce qui est conservé sur votre appareil.",
    actions: {
      transfer: {
        tabTitle: 'Transférer',
        selectColleague: 'Choisissez un collègue',
        doneTitle: 'Transfert effectué',
        done: '{{name}} reprend {{count}} visite.',
        done_plural: '{{name}} reprend {{count}} visites.',
      },
      merge: {
        tabTitle: 'Fusionner',
        severalPatients: "Ce n'est possible que pour les visites d'un même patient.",
        confirm:
          'Voulez-vous vraiment fusionner ces visites ? Les paramètres, observations, documents, etc. seront joints à une seule visite. Les autres visites seront supprimées.',
      },
    },
  },
  visitDetailScreen: {
    visit: 'Visite',
    careFile: 'Dossier de soins',
    visitNotFound: 'Visite introuvable...',
    discardChangesAlertMessage: "Effectuez d'abord la visite.",
    resettingVisit: 'Réinitialisation de la visite...',
    supervisingNurse: 'Attesté par',
    invalidErrorMessage:
      "La visite n'a pas pu être effectuée car un ou plusieurs champs ne sont pas remplis correctement.",
  },
  visitTabScreen: {
    careAddress: 'Adresse de soins',
    interventionsAndTasks: 'Interventions & tâches',
    addObservation: 'Ajouter une observation',
    updateObservation: "Modifier l'observation",
    noEidRead: 'Aucune lecture de carte',
    readEidButtonText: 'Lire la carte',
    readEidAgainButtonText: 'Relire la carte',
    executeVisit: 'Effectuer la visite',
    executed: 'Effectué',
    notExecuted: 'Non effectué',
    performAllInterventions: 'Toutes les interventions effectuées ?',
    noInterventions: 'Ajoutez au moins une intervention',
    oralPrescription: 'Veuillez demander la ou les prescriptions au patient',
    updateVisit: 'Sauvegarder',
    exceptions: 'Événements exceptionnels',
    addedToVisit: 'Ajouté à la visite',
    cancelVisit: 'Annuler la visite',
    replanVisit: 'Remettre au statut planifié',
    replanVisitTitle: 'Remettre au statut planifié',
    replanVisitMessage:
      'Voulez-vous vraiment remettre la visite au statut planifié et supprimer toutes les données liées (paramètres, observations, annexes, lecture de carte) ?',
    deleteVisit: 'Supprimer la visite',
    deleteVisitTitle: 'Supprimer la visite',
    deleteVisitMessage:
      'Voulez-vous vraiment supprimer la visite et toutes les données liées (paramètres, observations, annexes, lecture de carte) ?',
    intervention: 'Intervention',
    document: 'Photo/document',
    deleteDocumentConfirmation: 'Voulez-vous vraiment supprimer le document ?',
    katzEvaluation: 'Évaluation KATZ',
    noCareAddress: 'Aucune adresse de soins disponible ! Appuyez ici pour ajouter le domicile.',
    emptyCareAddresses: 'Aucune adresse de soins trouvée',
    futureVisit: 'Les visites futures ne peuvent pas être effectuées.',
    fillInDuration: 'Indiquez la durée du traitement',
    woundCareOffline: "La création d'un dossier de soins de plaie n'est actuellement pas possible hors ligne.",
    validationErrors: "L'intervention ne peut pas être effectuée en raison des erreurs suivantes :",
    addDataToVisit: 'Quelles données voulez-vous ajouter ?',
    identityValidation: "Validation de l'identité",
    saveWithoutIdentityValidation: "Sauvegarder la visite sans validation de l'identité",
    exceptionalOccurrence: 'Événement exceptionnel',
    addNotes: 'Observation de visite',
    updateNotes: "Modifier l'observation de visite",
    editVisit: 'Modifier la visite',
    replanVisitConfirm: 'Réinitialiser la visite',
    deleteVisitConfirm: 'Supprimer la visite',
    dialog: {
      covid: {
        title: 'Attention',
        message: 'Confirmez-vous la validation de la visite sans lecture de carte ?',
      },
      noEidRead: {
        title: 'Attention',
        message:
          "Sans lecture d'un document (électronique ou manuelle), le régime du tiers payant ne peut pas être appliqué.",
      },
      noCareAddress: {
        title: "Pas d'adresse de soins",
        message: 'Une adresse de soins est toujours nécessaire pour effectuer une visite.',
      },
      eidInfoMatches: {
        title: 'Mettre à jour le patient',
        message: "Le NISS et le numéro de carte du patient seront adaptés à l'aide de la carte lue",
      },
      cancelVisit: {
        title: 'Annuler la visite',
        message:
          'Toutes les modifications apportées à cette visite seront perdues. Voulez-vous vraiment annuler la visite ?',
      },
    },
  },
  identificationScreen: {
    identificationHeader: "Options d'identification",
  },
  settingsScreen: {
    logout: 'Se déconnecter',
    deleteUser: "Supprimer l'utilisateur",
    deleteUserKeepsWork:
      "Le travail non envoyé est conservé jusqu'à ce que cet utilisateur se reconnecte ici et choisisse un nouveau code PIN.",
    use: 'Utiliser',
    securityShield: "Bloquer les captures d'écran",
    covid: 'Covid-19',
    automaticAppLock: 'Verrouillage automatique',
    hello: 'Bonjour',
    reportBugTitle: 'Signaler un bug',
    reportBugMessage: "Il est préférable de signaler un bug en secouant votre appareil sur l'écran où il se produit.",
    help: 'Aide',
    appLock: "Verrouiller l'application",
    deleteUserCancelButton: 'Annuler',
    deleteUserConfirmButton: "Supprimer l'utilisateur",
    cardReader: {
      menuItem: 'Lecteur de cartes',
      selectReader: 'Choisissez votre lecteur',
      onChange: {
        title: 'Nouveau lecteur de cartes sélectionné',
        message: "L'application va redémarrer d'elle-même pour utiliser le nouveau lecteur de cartes.",
      },
      externalReaders: {
        title: 'Lecteurs de cartes eID externes',
      },
      headerText:
        "Sélectionnez ci-dessous le bon lecteur de cartes eID. Si vous sélectionnez un mauvais lecteur, l'application ne pourra pas s'y connecter.",
      danteroReaders: {
        title: 'Lecteurs de cartes eID Dantero',
      },
    },
    defaultMappingApp: {
      title: 'Application de navigation par défaut',
    },
  },
  permissionsScreen: {
    faceIdDisclaimer:
      "Si vous activez Face ID, vous vous connectez d'un seul regard. Votre code PIN reste toujours utilisable.",
    touchIdDisclaimer:
      'Si vous activez Touch ID, vous vous connectez avec toute empreinte digitale enregistrée sur cet appareil. Votre code PIN reste toujours utilisable.',
    fingerprintDisclaimer:
      'Si vous activez Fingerprint, vous vous connectez avec toute empreinte digitale enregistrée sur cet appareil. Votre code PIN reste toujours utilisable.',
  },
  pincode: {
    titleConfirmFailed: 'Les codes PIN ne correspondent pas',
    subtitleError: 'Veuillez réessayer',
    titleAttemptFailed: 'Code PIN incorrect',
    titleEnter: 'Saisissez votre code PIN actuel',
    titleConfirm: 'Confirmez votre code PIN',
    subtitleChoose: 'Pour protéger vos informations',
    titleChoose: 'Choisissez votre code PIN',
    changePin: 'Modifier le code PIN',
    pinChanged: {
      title: 'Code PIN modifié',
      message: 'Utilisez désormais votre nouveau code PIN.',
    },
  },
  biometricsPermissionPopup: {
    confirmWithFingerprint: 'Confirmez avec votre empreinte digitale',
    fingerprintTitle: 'Voulez-vous autoriser "Visitra" à utiliser Fingerprint ?',
    fingerprintMessage: 'Visitra utilise Fingerprint pour un accès rapide et sécurisé.',
    touchIdTitle: 'Voulez-vous autoriser "Visitra" à utiliser Touch ID ?',
    touchIdMessage: 'Visitra utilise TouchID pour un accès rapide et sécurisé.',
    doNotAllow: 'Ne pas autoriser',
    ok: 'Ok',
  },
  biometrics: {
    fingerprint: "l'empreinte digitale",
  },
  searchPatientScreen: {
    searchPatient: 'Rechercher un patient',
    searchVisit: 'Rechercher une visite',
    createPatientButton: 'Créer un nouveau patient',
    patientArchivedTitle: 'Patient archivé',
    patientArchivedMessage: 'Vous pouvez désarchiver le patient via Orvane.',
    noData: "Aucun patient correspondant n'a été trouvé, veuillez réessayer",
    deviceOnly: 'Seuls les patients enregistrés sur cet appareil ont été recherchés.',
    instruction: {
      line1: 'Recherchez un patient par son nom,',
      line2: 'son numéro national ou sa commune.',
      line3: 'Saisissez au moins 3 caractères.',
      line4: "Le patient n'est pas dans la liste ?",
    },
  },
  optionsScreen: {
    newVisit: 'Nouvelle visite',
    colleagues: 'Collègues',
    patients: 'Patients',
  },
  mediaPicker: {
    takeImage: 'Prendre une photo',
    chooseImage: 'Choisir une photo',
    chooseFile: 'Choisir un fichier',
    eidPhoto: "Photo de l'eID",
  },
  idCardOptionsScreen: {
    title: 'Choisissez le type de carte',
  },
  readIdOptionsScreen: {
    title: 'Comment voulez-vous lire la carte ?',
    vignetteBarcodeRemark: {
      line1: "Raison de la lecture d'une vignette",
      line2:
        "Attention :\nPour les prestations qui exigent la présence du patient, l'utilisation d'une vignette n'est autorisée que si le bénéficiaire ne dispose pas d'un document d'identité valide.",
    },
  },
  syncScreen: {
    executedAt: 'Effectué le',
    openVisit: 'Ouvrir la visite',
    sendFile: 'Envoyer une photo ou un document',
    fileMissing: "Le fichier n'est plus sur cet appareil.",
    foreignAnswer: "Le réseau n'a pas laissé passer cette action.",
    amountOfItems: "Nombre d'actions en attente : ",
    title: 'Données hors ligne',
    updateVisit: 'Modifier la visite',
    deleteVisit: 'Supprimer la visite',
    updatePatient: 'Modifier le patient',
    updateObservations: 'Modifier les paramètres',
    updateContactPerson: 'Modifier la personne de contact',
    removeQueueObjectMessage: 'Voulez-vous vraiment supprimer cette modification ?',
    removeQueueObjectTitle: 'Supprimer la modification',
    photo: 'Photo',
    removeRefusedTitle: 'Retirer de la liste',
    removeRefusedMessage: 'Votre saisie sera alors effacée.',
    outOfSync: 'Non synchronisé',
    startSyncTitle: 'Synchroniser les données',
    startSyncButton: 'Lancer la synchronisation',
    syncLastExecuted: 'Dernière synchronisation :',
    loading: 'Synchronisation...',
    pleaseWait: 'Veuillez patienter',
    patientSelected: 'Patient sélectionné',
    createVisit: 'Créer une visite',
    amountOfFailedItems: "Nombre d'actions échouées : ",
    failedItemsHint: "Ces modifications n'ont pas été sauvegardées. Vérifiez ce que vous devez encore saisir.",
    createWoundObservations: 'Créer une évaluation de plaie',
    createWoundCondition: 'Créer un dossier de soins de plaie',
  },
  idManualInputScreen: {
    title: 'Saisie manuelle',
    delayedTitle: 'Lecture différée',
    manualInputReason: 'Raison de la saisie manuelle',
    ssin: 'NISS',
    cardNumber: 'Numéro de carte',
  },
  cameraScannerModal: {
    title: 'Scanner la carte',
    instructions: 'Placez le code dans le carré vert',
  },
  cameraScannedIdInformationScreen: {
    title: "Document d'identité scanné",
  },
  statistics: {
    cardReadings: 'Lectures de carte',
    visits: 'Visites effectuées',
    electronicReadings: 'Lectures électroniques',
  },
  locationOptionsScreen: {
    title: 'Choisissez un lieu',
  },
  colleagueListScreen: {
    title: 'Collègues',
    noResultsFound: 'Aucun collègue trouvé',
    worksToday: "Travaille aujourd'hui",
  },
  colleagueContactScreen: {
    title: 'Collègue',
    notFound: 'Les coordonnées de ce collègue sont introuvables',
    address: 'Adresse',
  },
  loggedOutScreen: {
    title: 'Vous êtes déconnecté(e)',
    text: 'Reconnectez-vous pour continuer à travailler.',
    buttonText: 'Se reconnecter',
  },
  updateModal: {
    install: 'Mettre à jour',
    can: 'Une nouvelle version est disponible',
    must: 'Veuillez mettre à jour cette version',
    title: 'Mise à jour disponible',
  },
  updateAvailable: {
    subtitle: 'Appuyez pour installer la dernière version',
    title: 'Mise à jour disponible',
  },
  helpScreen: {
    splashtop: 'Splashtop',
    reportBugTitle: 'Signaler un bug',
    reportBugMessage: "Il est préférable de signaler un bug en secouant votre appareil sur l'écran où il se produit.",
    shaken: 'Vous avez secoué votre appareil. Voulez-vous signaler un problème sur cet écran ?',
    manual: "Manuel d'utilisation",
    helpdesk: 'Helpdesk',
  },
  eidReadingErrorModal: {
    title: 'Un problème est survenu lors de la lecture de la carte eID.',
    subtitle: "Vous pouvez lancer une nouvelle lecture en appuyant ci-dessous sur 'Relire la carte'.",
    technicalError: 'Erreur technique :',
    stepsInfo: 'Si le problème persiste, vous pouvez essayer les étapes suivantes :',
    step1:
      'Vérifiez que le lecteur de cartes est chargé. Un voyant orange sur le lecteur signifie que la batterie est presque vide.',
    step2:
      "Éteignez le lecteur de cartes en maintenant le bouton enfoncé jusqu'à ce que le voyant s'éteigne. Attendez environ 5 secondes et rallumez le lecteur. Fermez ensuite l'application Mireval Visitra et rouvrez-la.",
    step3:
      'Supprimez le lecteur de cartes des appareils Bluetooth de votre téléphone (son nom figure au dos du lecteur et commence par "FT_"). Associez-le à nouveau, puis relisez la carte.',
    step4: 'Signalez le problème en secouant votre appareil ou contactez le helpdesk.',
    readCard: 'Relire la carte',
    bluetoothSettings: 'Ouvrir les paramètres Bluetooth',
  },
  eidNoCardInsertedModal: {
    title: 'Aucune carte eID détectée',
    subtitle: 'Veuillez vérifier que vous avez correctement inséré la carte dans le lecteur et réessayez.',
    retryCardReading: 'Relire la carte',
  },
  readerState: {
    NONE_CHOSEN: 'Aucun lecteur de cartes choisi. Choisissez-en un dans le menu.',
    SEARCHING: 'Recherche du lecteur de cartes. Est-il allumé ?',
    CONNECTED: 'Lecteur de cartes connecté. Insérez la carte.',
    CARD_IN: 'Carte dans le lecteur.',
    READING: 'Lecture de la carte.',
    LOST: 'Lecteur de cartes déconnecté. Rallumez-le.',
  },
  handoverSummaryScreen: {
    title: 'Résumé de la transmission',
    listEmpty: 'Aucune transmission pour ce jour',
    handoverCard: {
      patientDetails: {
        yearsOld: 'ans',
      },
      interventions: {
        title: 'Interventions',
      },
      files: {
        title: 'Fichiers',
      },
      observations: {
        title: 'Observations',
      },
    },
  },
  navigationOptions: {
    title: 'Quelle application voulez-vous utiliser ?',
  },
};
