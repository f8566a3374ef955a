/*
 * Supplies the French titles and messages for errors, warnings and refused actions, all under a
 * single `errorMessages` key. General and device problems come first as direct entries, while
 * failures of server calls are grouped per API and then per operation, as in `visitApi.getVisit`.
 * The object is built once at module load and decides nothing itself: other code detects the
 * problem and picks the entry by its path. That wrapper key is part of every path, unlike in
 * `dayScreens`, where the groups sit at the top level.
 */
import { SERVICE_DESK_PHONE_NUMBER } from '#/localisation/serviceDesk';

export const errorMessages = {
  errorMessages: {
    defaultError: {
      title: 'Une erreur est survenue',
      message: 'Veuillez réessayer',
    },
    unexpectedError: {
      title: 'Une erreur inattendue est survenue',
      message: 'Veuillez réessayer plus tard',
    },
    storedStateIncomplete: {
      title: 'Données incomplètes',
      message:
        "Une partie des données de cet appareil n'a pas pu être lue. Le reste est conservé. Vérifiez si vos dernières modifications sont toujours là.",
    },
    storedStateSetAside: {
      title: 'Données enregistrées illisibles',
      message:
        "Les données de cet appareil n'ont pas pu être lues. Elles ont été mises de côté et l'application recommence à zéro. Si des modifications n'étaient pas encore envoyées, prévenez le helpdesk.",
    },
    storedStateLocked: {
      title: 'Stockage sécurisé inaccessible',
      message: `Votre appareil ne donne pas encore accès aux données de l'application. Rien n'est perdu. Si la mémoire est pleine, libérez de l'espace, puis réessayez. Si cela n'aide pas, redémarrez votre appareil ou appelez le helpdesk au ${SERVICE_DESK_PHONE_NUMBER}.`,
    },
    openInAnotherTab: {
      title: 'Visitra est ouvert dans un autre onglet',
      message: 'Fermez-le pour continuer ici.',
    },
    severeError: {
      title: "Une erreur s'est produite",
      message: 'Veuillez réessayer plus tard',
    },
    offlineWarningAlert: {
      title: "Cette fonction n'est pas disponible hors ligne",
      message: 'Veuillez vous connecter à internet pour continuer',
    },
    changesWaiting: {
      title: 'Pas encore possible',
      message: "Vos modifications sont encore en cours d'envoi. Vous pouvez continuer à travailler entre-temps.",
    },
    dayLoading: {
      title: 'Pas encore possible',
      message:
        'Les données du jour sont encore en cours de chargement. Vous pouvez continuer à travailler entre-temps.',
    },
    changeNotStored: {
      title: 'Pas encore envoyé',
      message:
        "La mémoire de cet appareil est pleine. Laissez l'application ouverte jusqu'à l'envoi de la modification, sinon elle sera perdue.",
    },
    photoNotStored: {
      title: 'Photo pas encore envoyée',
      message:
        "La mémoire de cet appareil est pleine. Laissez l'application ouverte jusqu'à l'envoi de la photo, sinon elle sera perdue.",
    },
    noReaderOrCardPresent: {
      title: 'Pas de lecteur de cartes et/ou de carte',
      message: 'Veuillez connecter un lecteur de cartes, insérer une carte et réessayer.',
    },
    bloodPressureRequired: {
      message: 'Veuillez saisir la tension artérielle systolique et la diastolique.',
    },
    actionDisabled: {
      title: 'Action non autorisée',
      message: "Cette action n'est pas autorisée pour le moment",
    },
    documentSize: {
      message: 'La taille des documents ne peut pas dépasser 9,4 MB.',
    },
    tooManyDocuments: {
      message: 'Un maximum de 6 documents peuvent être ajoutés à une visite.',
    },
    outOfSyncError: {
      title: 'Erreur de synchronisation',
      message: 'Les données que vous voulez modifier ont déjà été modifiées',
    },
    outcomeUnknown: {
      message:
        "Il n'y a pas eu de réponse. Cela a peut-être quand même réussi : réessayez avant de modifier quoi que ce soit.",
    },
    changedMeanwhile: {
      message: "Quelqu'un d'autre a modifié ceci entre-temps. Vérifiez et réessayez.",
    },
    deletedMeanwhile: {
      message: "Quelqu'un d'autre a supprimé ceci entre-temps. Votre modification n'est pas enregistrée.",
    },
    syncError: {
      title: 'Échec de la synchronisation',
      message: "La synchronisation n'a réussi qu'en partie. Vous pouvez toutefois continuer à travailler.",
    },
    changeRefused: {
      title: 'Modification refusée par le serveur',
      message: "Touchez ici pour voir votre saisie. Elle est aussi dans le menu, sous 'Données hors ligne'.",
    },
    visitRefused: {
      title: 'Visite pas encore sauvegardée',
      message: 'Touchez ici pour choisir si vous gardez votre saisie.',
    },
    recordDeleted: {
      title: "Supprimé entre-temps par quelqu'un d'autre",
      message: "Touchez ici pour voir votre saisie. Elle est aussi dans le menu, sous 'Données hors ligne'.",
    },
    visitCancelled: {
      title: "Visite annulée entre-temps par quelqu'un d'autre",
      message: "Touchez ici pour voir votre saisie. Elle est aussi dans le menu, sous 'Données hors ligne'.",
    },
    changeSent: {
      title: 'Trop tard pour annuler',
      message: 'La modification a déjà été envoyée.',
    },
    manualSyncError: {
      title: 'La synchronisation est impossible pour le moment',
      message: "La file d'envoi doit d'abord être vide",
    },
    notesTooLong: {
      title: 'Pas encore enregistré',
      message: "Avec ce qu'un collègue a écrit ici, le texte a {{excess}} caractères de trop. Raccourcissez-le.",
    },
    storedParameterEmptied: {
      title: 'Valeur déjà enregistrée',
      message: "Cette valeur est déjà enregistrée. Vous pouvez la supprimer dans l'aperçu du paramètre.",
    },
    storedWoundValueEmptied: {
      title: 'Valeur déjà enregistrée',
      message: 'Cette valeur est déjà enregistrée et ne peut pas être vidée. Elle a été remise.',
    },
    addParameterNotOnVisit: {
      message: "Des paramètres ne peuvent être ajoutés qu'à une visite.",
    },
    screenshotForbidden: {
      title: "Capture d'écran interdite",
      message:
        "Il est interdit de faire des captures d'écran dans Visitra pour des raisons de confidentialité. Veuillez supprimer immédiatement la capture d'écran !",
    },
    recordingForbidden: {
      title: "Enregistrement d'écran interdit",
      message:
        "Il est interdit d'enregistrer l'écran dans Visitra pour des raisons de confidentialité. Veuillez supprimer immédiatement l'enregistrement !",
    },
    updatePatientAddressError: {
      message: "La mise à jour de l'adresse du patient a échoué. Veuillez la modifier manuellement.",
    },
    uploadPhotoError: {
      title: 'Envoi de la photo',
      message: "Une erreur est survenue lors de l'envoi de la photo. Veuillez réessayer plus tard.",
    },
    downloadPhotoError: {
      title: 'Problème de téléchargement',
      message: 'Une erreur est survenue lors du téléchargement du document.',
    },
    falseEidError: {
      message: "Le document ou l'eID lu ne correspond pas à celui du patient.",
      cardOf: 'Nom sur la carte\u00a0: {{name}}.',
    },
    ownEidError: {
      title: 'Votre propre carte est dans le lecteur',
      message: 'Insérez la carte du patient.',
    },
    readEidFutureError: {
      message: 'Vous ne pouvez pas lire une eID pour une visite future.',
    },
    eidCertificatesError: {
      message: 'Le chargement des certificats nécessaires a échoué. Veuillez réessayer.',
    },
    loginFailed: {
      title: 'La connexion a échoué',
      message: 'Le serveur est injoignable ou rencontre un problème. Vérifiez votre connexion et réessayez plus tard.',
    },
    nurseNotStored: {
      title: 'La connexion a échoué',
      message: "Cet appareil ne peut plus rien enregistrer. Libérez de l'espace et reconnectez-vous.",
    },
    eidLoginFailed: {
      title: "La connexion avec l'eID a échoué",
      message: 'Veuillez réessayer ou contacter votre responsable',
    },
    noSsin: {
      title: 'La visite ne peut pas être effectuée.',
      message: 'Veuillez saisir un NISS :',
    },
    invalidSsin: {
      title: 'NISS invalide',
      message: 'Veuillez saisir un NISS valide',
    },
    invalidCardnumber: {
      title: 'Numéro de carte invalide',
      message: 'Veuillez saisir un numéro de carte valide',
    },
    eidPictureError: {
      title: "La lecture de la photo de l'eID a échoué",
      message: 'Veuillez réessayer',
    },
    wrongIdentityValidation: {
      title: 'La visite ne peut pas être effectuée',
      message: "Le document ou l'eID lu ne correspond pas à celui du patient. Veuillez lire la bonne carte.",
    },
    noCameraPermission: {
      title: 'Autorisation requise',
      message: "Veuillez autoriser l'utilisation de l'appareil photo pour utiliser cette fonction",
    },
    noStoragePermission: {
      title: 'Autorisation requise',
      message: "Veuillez autoriser l'utilisation du stockage pour utiliser cette fonction",
    },
    noLocationPermission: {
      title: 'Autorisation requise',
      message: "Veuillez autoriser l'accès à la position pour utiliser le lecteur Bluetooth.",
    },
    noBluetoothPermission: {
      title: 'Autorisation requise',
      message: "Veuillez autoriser l'utilisation du Bluetooth pour utiliser cette fonction.",
    },
    getUserError: {
      message: 'Une erreur est survenue lors du chargement du profil utilisateur. Veuillez réessayer plus tard.',
    },
    invalidQuestionnaireError: {
      title: 'Saisie incorrecte',
      message: 'Veuillez remplir tous les champs obligatoires',
    },
    navigationLinkError: {
      title: "La navigation n'a pas pu être ouverte.",
      message: "Une erreur est survenue à l'ouverture de la navigation vers cette adresse.",
    },
    openFileError: {
      title: "Erreur à l'ouverture du fichier",
      message: "Aucune application adéquate n'a été trouvée pour ouvrir ce document.",
    },
    idScannerErrors: {
      invalidValue: {
        title: 'Mauvais type de document choisi',
        message: "Le code scanné n'est pas valide pour le type de document choisi.",
      },
      noValueFound: {
        title: 'Aucune valeur trouvée',
        message: "Aucune valeur n'a été trouvée dans le scan, veuillez réessayer.",
      },
    },
    eidReaderErrors: {
      defaultError: {
        title: "Une erreur s'est produite",
        message: "Veuillez utiliser une carte d'identité valide pour ce patient",
      },
      cardNotSupported: {
        title: 'Carte non prise en charge',
        message: 'Veuillez insérer correctement une eID valide',
      },
      noCard: {
        title: 'Aucune carte trouvée',
        message: 'Veuillez insérer la carte de votre patient dans le lecteur Bluetooth',
      },
      readerNotFound: {
        title: 'Lecteur de cartes non connecté',
        message: 'Veuillez connecter le lecteur de cartes par Bluetooth',
      },
      readerNotSupported: {
        title: 'Lecteur de cartes non pris en charge',
        message: "Votre lecteur de cartes n'est pas pris en charge par l'eID-SDK",
      },
      bluetoothDisabled: {
        title: 'Bluetooth désactivé',
        message: 'Appuyez sur ce message pour établir la connexion.',
      },
      dataEmpty: {
        title: "Une erreur s'est produite lors de la lecture de la carte d'identité",
        message: "Veuillez relire la carte d'identité",
      },
      expired: {
        title: 'Carte expirée',
        message: 'La carte utilisée est expirée',
      },
      powerOnFailed: {
        title: 'Échec du démarrage du lecteur de cartes',
        message: 'Essayez de redémarrer le lecteur de cartes.',
      },
      unknownError: {
        title: 'Erreur inconnue lors de la lecture de la carte',
        message: 'Réinsérez la carte et réessayez.',
      },
      pictureFailed: {
        title: 'Photo non lue',
        message: "La photo de la carte n'a pas pu être lue. Réinsérez la carte et réessayez.",
      },
      notInitialized: {
        title: 'Lecteur de cartes pas prêt',
        message: "Fermez l'application, rouvrez-la et réessayez.",
      },
      certificateEncodingException: {
        title: 'Certificat de la carte illisible',
        message: 'Réinsérez la carte et réessayez.',
      },
    },
    ehealthApi: {
      registerConsent: {
        message: "L'enregistrement du consentement éclairé a échoué. Veuillez réessayer plus tard.",
      },
      getConsent: {
        message: 'Le chargement du consentement éclairé a échoué. Veuillez réessayer plus tard.',
      },
      revokeInformedConsent: {
        message: 'La révocation du consentement éclairé a échoué. Veuillez réessayer plus tard.',
      },
      revokeTherapeuticLink: {
        message: 'La révocation de la relation thérapeutique eHealth a échoué. Veuillez réessayer plus tard.',
      },
      geteHealthTherapeuticLink: {
        message: 'Le chargement de la relation thérapeutique eHealth a échoué. Veuillez réessayer plus tard.',
      },
      registerHubsTherapeuticLink: {
        message: "L'enregistrement de la relation thérapeutique avec les hubs a échoué. Veuillez réessayer plus tard.",
      },
      getHubsTherapeuticLink: {
        message: 'Le chargement de la relation thérapeutique avec les hubs a échoué. Veuillez réessayer plus tard.',
      },
      registerTherapeuticLink: {
        message: "L'enregistrement de la relation thérapeutique eHealth a échoué. Veuillez réessayer plus tard.",
      },
    },
    colleagueApi: {
      getColleagues: {
        message: 'Le chargement des collègues a échoué. Veuillez réessayer plus tard.',
      },
      getColleaguesWorking: {
        message: 'Le chargement des collègues au travail a échoué. Veuillez réessayer plus tard.',
      },
      getColleague: {
        message: 'Le chargement des données du collègue a échoué. Veuillez réessayer plus tard.',
      },
      daypartsOfColleague: {
        message: 'Le chargement des moments de la journée du collègue a échoué. Veuillez réessayer plus tard.',
      },
    },
    contactPersonApi: {
      getRelatedPersons: {
        message: 'Le chargement des contacts privés a échoué. Veuillez réessayer plus tard.',
      },
      getCareTeamMembers: {
        message: "Le chargement des membres de l'équipe de soins a échoué. Veuillez réessayer plus tard.",
      },
      createContact: {
        message: 'La création de la personne de contact a échoué. Veuillez réessayer plus tard.',
      },
      updateContact: {
        message: 'La modification de la personne de contact a échoué. Veuillez réessayer plus tard.',
      },
    },
    journalApi: {
      getJournal: {
        message: 'Le chargement du journal a échoué. Veuillez réessayer plus tard.',
      },
    },
    locationsApi: {
      getLocationsForPatient: {
        message: 'Le chargement des lieux du patient a échoué. Veuillez réessayer plus tard.',
      },
    },
    observationApi: {
      createWoundEvaluation: {
        message: "La création de l'évaluation de plaie a échoué. Veuillez réessayer plus tard.",
      },
      getVitalParameterOverview: {
        message: 'Le chargement des paramètres du patient a échoué. Veuillez réessayer plus tard.',
      },
      getVitalParametersOfVisit: {
        message: 'Le chargement des paramètres de la visite a échoué. Veuillez réessayer plus tard.',
      },
      getVitalParameterDetail: {
        message: 'Le chargement des détails du paramètre a échoué. Veuillez réessayer plus tard.',
      },
      updateVitalParameter: {
        message: 'La modification du paramètre a échoué. Veuillez réessayer plus tard.',
      },
      deleteVitalParameter: {
        message: 'La suppression du paramètre a échoué. Veuillez réessayer plus tard.',
      },
    },
    patientApi: {
      findPatientBySsin: {
        message: 'La recherche du patient sur la base du NISS a échoué. Veuillez réessayer plus tard.',
      },
      getPatient: {
        message: 'Le chargement des données du patient a échoué. Veuillez réessayer plus tard.',
      },
      createPatient: {
        message: 'La création du patient a échoué. Veuillez réessayer plus tard.',
      },
      uploadPhoto: {
        message: "L'envoi de la photo du patient a échoué. Veuillez réessayer plus tard.",
      },
      updatePatient: {
        message: 'La modification des données du patient a échoué. Veuillez réessayer plus tard.',
      },
      searchPatient: {
        message: 'La recherche de patients a échoué. Veuillez réessayer plus tard.',
      },
      suggestions: {
        message: 'La recherche de suggestions a échoué. Vous pouvez continuer à travailler normalement.',
      },
    },
    prescriptionsApi: {
      getInterventionRequests: {
        message: 'Le chargement des prescriptions a échoué. Veuillez réessayer plus tard.',
      },
    },
    carePlanApi: {
      getCarePlanOverview: {
        message: 'Le chargement du plan de soins a échoué. Veuillez réessayer plus tard.',
      },
      getCarePlanDetail: {
        message: 'Le chargement des détails du plan de soins a échoué. Veuillez réessayer plus tard.',
      },
      updateCarePlan: {
        message: 'La modification du plan de soins a échoué. Veuillez réessayer plus tard.',
      },
      treatmentGone: {
        message: 'Ce traitement a été modifié ou supprimé entre-temps. Rouvrez le plan de soins.',
      },
      createWoundCareFile: {
        message: 'La création du dossier de soins de plaie a échoué. Veuillez réessayer plus tard.',
      },
      updateWoundCareFile: {
        message: 'La modification du dossier de soins de plaie a échoué. Veuillez réessayer plus tard.',
      },
    },
    visitApi: {
      getVisit: {
        message: 'Le chargement de la visite a échoué. Veuillez réessayer plus tard.',
      },
      getInterventionsForPatient: {
        message: 'Le chargement des interventions a échoué. Veuillez réessayer plus tard.',
      },
      createVisit: {
        message: 'La création de la visite a échoué. Veuillez réessayer plus tard.',
      },
      updateVisit: {
        message: 'La modification de la visite a échoué. Veuillez réessayer plus tard.',
      },
      deleteVisit: {
        message: 'La suppression de la visite a échoué. Veuillez réessayer plus tard.',
      },
      cancelVisit: {
        message: "L'annulation de la visite a échoué. Veuillez réessayer plus tard.",
      },
      resetVisit: {
        message: "L'annulation des modifications de la visite a échoué. Veuillez réessayer plus tard.",
      },
      getVisits: {
        message: 'Le chargement des visites a échoué. Veuillez réessayer plus tard.',
      },
      transferVisits: {
        message: 'Le transfert des visites a échoué. Veuillez réessayer plus tard',
      },
      getDayparts: {
        message: 'Le chargement des moments de la journée a échoué. Veuillez réessayer plus tard.',
      },
      uploadDocuments: {
        message: "L'envoi des documents a échoué. Veuillez réessayer plus tard.",
      },
      uploadDocument: {
        message: "L'envoi du document a échoué.",
      },
      mergeVisits: {
        message: 'La fusion des visites a échoué.',
      },
      updateVisitDocument: {
        message: "Impossible d'envoyer le document. Veuillez réessayer plus tard.",
      },
      executionDateTimeRequired: {
        title: 'La modification de la visite a échoué',
        message: 'ExecutionDateTime est un champ obligatoire',
      },
    },
    questionnaireApi: {
      getAnamnesis: {
        message: 'Le chargement de la dernière anamnèse a échoué. Veuillez réessayer plus tard.',
      },
      createAnamnesis: {
        message: "La création de l'anamnèse a échoué. Veuillez réessayer plus tard.",
      },
      getNorton: {
        message: 'Le chargement du dernier Norton a échoué. Veuillez réessayer plus tard.',
      },
      createNorton: {
        message: 'La création du Norton a échoué. Veuillez réessayer plus tard.',
      },
      getPainad: {
        message: 'Le chargement du dernier PAINAD a échoué. Veuillez réessayer plus tard.',
      },
      createPainad: {
        message: 'La création du PAINAD a échoué. Veuillez réessayer plus tard.',
      },
    },
    katzApi: {
      createKatz: {
        message: 'La création du KATZ a échoué. Veuillez réessayer plus tard.',
      },
      updateKatz: {
        message: 'La modification du KATZ a échoué. Veuillez réessayer plus tard.',
      },
      updateIncontinence: {
        message: "La modification de l'incontinence a échoué. Veuillez réessayer plus tard.",
      },
      katzOverview: {
        message: "Le chargement de l'aperçu KATZ a échoué. Veuillez réessayer plus tard.",
      },
    },
    patientRecordApi: {
      getAttentionPoints: {
        message: "Le chargement des points d'attention a échoué. Veuillez réessayer plus tard.",
      },
      createAttentionPoints: {
        message: "La création des points d'attention a échoué. Veuillez réessayer plus tard.",
      },
    },
    conditionApi: {
      deleteNurseCondition: {
        linkedToGoal: {
          title: "Cette action n'est pas autorisée",
          message: 'Au moins un objectif est lié à ce problème.',
        },
      },
    },
    goalApi: {
      deleteNurseGoal: {
        undeleteable: {
          title: "Cette action n'est pas autorisée",
          message: 'Au moins un résultat est lié à cet objectif.',
        },
      },
    },
    documentApi: {
      woundPhoto: {
        add: {
          message: "L'ajout de la photo de plaie a échoué. Veuillez réessayer plus tard.",
        },
        delete: {
          message: 'La suppression de la photo de plaie a échoué. Veuillez réessayer plus tard.',
        },
      },
      getDocuments: {
        message: 'Le chargement des documents a échoué. Veuillez réessayer plus tard.',
      },
      delete: {
        message: 'La suppression du document a échoué. Veuillez réessayer plus tard.',
      },
      generateWoundCareReport: {
        title: 'Rapport de soins des plaies',
        message: 'Une erreur est survenue lors de la création du rapport de soins des plaies.',
      },
    },
    patientNoteApi: {
      get: {
        message: 'Le chargement des notes du patient a échoué. Veuillez réessayer plus tard.',
      },
      create: {
        message: "L'ajout de la note a échoué. Veuillez réessayer plus tard.",
      },
      update: {
        message: 'La modification de la note a échoué. Veuillez réessayer plus tard.',
      },
      delete: {
        message: 'La suppression de la note a échoué. Veuillez réessayer plus tard.',
      },
    },
    handoverApi: {
      handover: {
        message: 'Une erreur est survenue lors de la création de la transmission.',
      },
    },
    hubDocumentApi: {
      publishToHub: {
        message: 'La publication sur le hub a échoué.',
      },
    },
    allergyIntolerance: {
      getOverviewFailed: {
        message: 'Le chargement des allergies et intolérances a échoué. Veuillez réessayer plus tard.',
      },
    },
    configApi: {
      failed: {
        message: 'Le chargement de la configuration a échoué. Veuillez réessayer plus tard.',
      },
    },
    referenceDataApi: {
      failed: {
        message: 'Le chargement des modèles a échoué. Veuillez réessayer plus tard.',
      },
    },
    prescriptionProposalForm: {
      error: {
        message: "La proposition de prescription n'a pas pu être créée.",
      },
    },
  },
};
