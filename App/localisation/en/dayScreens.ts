/*
 * Holds the English texts for the daily round: logging in, the worklist, carrying out a visit,
 * reading cards, searching patients, synchronising and settings. It is a nested constant read by
 * key path, and its one value from elsewhere is the service desk number, which goes straight into
 * maintenanceScreen.emergencyPhoneNumber, so a change of number is made at that constant and not
 * here. The groups visitTabScreen, settingsScreen and colleagueContactScreen share their names
 * with groups in codeLabels but none of the keys inside, so the two can be merged deeply without
 * one text replacing another.
 */
import { SERVICE_DESK_PHONE_NUMBER } from '#/localisation/serviceDesk';

/**
 * Some values depend on details that are easy to lose in an edit. The texts selectMonth,
 * amountOfItems and amountOfFailedItems end in a space, so a value joined on behind them stays
 * apart: 4 waiting actions read "Number of waiting actions: 4". The \n in
 * vignetteBarcodeRemark.line2 is a real line break. The wrongPinEntered pair uses the i18next
 * _plural form, chosen by count, while the number shown comes from attempts, so both have to be
 * passed: 2 gives "2 attempts left", 1 gives "1 attempt left".
 */
export const dayScreens = {
  maintenanceScreen: {
    title: 'Maintenance',
    message: 'The app is temporary unavailable. We are sorry for the inconvenience.',
    emergencyLine: 'For urgent matters, please call helpdesk',
    emergencyPhoneNumber: SERVICE_DESK_PHONE_NUMBER,
  },
  homeScreen: {
    login: 'Login',
    welcomeBack: 'Welcome back',
    eidLogin: 'Login with eID',
    environmentSwitchEnabled:
      'You enabled the environment switch, you can now toggle between the different environments',
    sessionExpired: 'Your session has expired. Please log in again with Dantero Sesame',
    changeEnvironment: 'Change environment',
  },
  eidLogin: {
    instructions: 'Connect the reader and enter your card please',
    enterPin: 'Enter your PIN',
    authorize: 'Authorise',
    pinVerified: 'PIN verified',
    pinBlocked: 'You entered a wrong pin three times. Card is blocked.',
    wrongPinEntered: 'You entered a wrong pin, {{attempts}} attempt left',
    wrongPinEntered_plural: 'You entered a wrong pin, {{attempts}} attempts left',
    cardAlreadyIn: 'Your card is already in the reader. Take it out and insert it again.',
    signingIn: 'Logging you in. You can take your card out.',
    notSigned: 'The card did not confirm the login. Go back and start again.',
  },
  calendarScreen: {
    pickDate: 'Pick a date',
    today: 'today',
    selectMonth: 'Select month in ',
    selectYear: 'Select year',
  },
  worklistScreen: {
    planned: 'Planned',
    executed: 'Executed',
    cancelled: 'Cancelled',
    cancelledVisits: 'Non-executed visits',
    endOfWorklist: '- End of worklist -',
    listEmpty: {
      planned: 'No planned visits',
      executed: 'No executed visits',
      cancelled: 'No cancelled visits',
      notSynced: 'These are possible not yet synced.',
    },
    loadFailed: 'The visits could not be loaded.',
    storedDay: 'The list could not be refreshed. This is what is stored on your device.',
    actions: {
      transfer: {
        tabTitle: 'Transfer',
        selectColleague: 'Select a colleague',
      },
      merge: {
        tabTitle: 'Merge',
        confirm:
          'Are you sure you want to merge these visits? Parameters, observations, documents etc. will be attached to one visit. The other visits will be removed.',
      },
    },
  },
  visitDetailScreen: {
    visit: 'Visit',
    careFile: 'Care file',
    visitNotFound: 'Visit not found...',
    discardChangesAlertMessage: 'Execute the visit to save your changes.',
    resettingVisit: 'Resetting visit...',
    supervisingNurse: 'Attesting nurse',
    invalidErrorMessage: 'The visit could not be executed because some fields are not filled in correctly',
  },
  visitTabScreen: {
    careAddress: 'Care address',
    interventionsAndTasks: 'Interventions & tasks',
    addObservation: 'Add observation',
    updateObservation: 'Update observation',
    noEidRead: 'No card reading',
    readEidButtonText: 'Read card',
    readEidAgainButtonText: 'Read card again',
    executeVisit: 'Execute visit',
    executed: 'Executed',
    notExecuted: 'Not executed',
    performAllInterventions: 'All interventions performed?',
    noInterventions: 'Add at least one intervention',
    oralPrescription: 'Please gather prescription(s) from patient',
    updateVisit: 'Save',
    exceptions: 'Exceptional events',
    addedToVisit: 'Added to visit',
    cancelVisit: 'Cancel visit',
    replanVisit: 'Undo execute visit',
    replanVisitTitle: 'Undo execute visit',
    replanVisitMessage:
      'Are you sure you want to set the visit to planned again and remove all related info (parameters, observations, attachments, identity validation)?',
    deleteVisit: 'Delete visit',
    deleteVisitTitle: 'Delete visit',
    deleteVisitMessage:
      'Are you sure you want the visit and all related info (parameters, observations, attachments, identity validation) to be deleted?',
    intervention: 'Intervention',
    document: 'Photo/document',
    deleteDocumentConfirmation: 'Are you sure you want to delete the document?',
    katzEvaluation: 'KATZ-evaluation',
    noCareAddress: 'No care address available! Tap here to fill in a domicile address',
    emptyCareAddresses: 'No care addresses found',
    futureVisit: 'Visits in the future cannot be executed',
    fillInDuration: 'Fill in the treatment duration',
    woundCareOffline: 'Wound care files can currently not be created offline',
    validationErrors: 'The intervention cannot be executed because of following errors:',
    addDataToVisit: 'Which data do you want to add?',
    identityValidation: 'Identity validation',
    saveWithoutIdentityValidation: 'Save visit without identity validation',
    exceptionalOccurrence: 'Exceptional occurrence',
    addNotes: 'Visit observation',
    updateNotes: 'Update visit observation',
    editVisit: 'Edit visit',
    replanVisitConfirm: 'Reset visit',
    deleteVisitConfirm: 'Delete visit',
    dialog: {
      covid: {
        title: 'Attention',
        message: 'Do you confirm the validation without card reading?',
      },
      noEidRead: {
        title: 'Attention',
        message: 'Without reading a document, no third payment can be applied',
      },
      noCareAddress: {
        title: 'No care address',
        message: 'To execute a visit, a care address is mandatory.',
      },
      eidInfoMatches: {
        title: 'Update patient',
        message: 'The patients ssin and cardnumber will be updated with the card information',
      },
      cancelVisit: {
        title: 'Cancel visit',
        message:
          'The interventions will be saved as not executed. All other changes will be lost when cancelling the visit.',
      },
    },
  },
  identificationScreen: {
    identificationHeader: 'Identification options',
  },
  settingsScreen: {
    logout: 'Log out',
    deleteUser: 'Delete user',
    deleteUserWarningMessage:
      'Careful! Everything you did offline will be deleted as well. After deleting this user you also have to log in again with Dantero Sesame. Are you absolutely sure?',
    use: 'Use',
    securityShield: 'Screenshots',
    covid: 'Covid-19',
    automaticAppLock: 'Automatic app lock',
    hello: 'Hello',
    reportBugTitle: 'Report a bug',
    reportBugMessage: "It's better to report a bug directly on the screen where it occurs by shaking your device.",
    help: 'Help',
    appLock: 'Lock app',
    deleteUserCancelButton: 'Cancel',
    deleteUserConfirmButton: 'Delete user',
    cardReader: {
      menuItem: 'Card reader',
      selectReader: 'I am using the ...',
      onChange: {
        title: 'New reader selected',
        message: 'The app will restart to be able to detect the new eID reader.',
      },
      externalReaders: {
        title: 'External readers',
      },
      headerText:
        "Make sure to select the correct card reader, otherwise the app won't be able to connect with your card reader, when you have a new card reader you can always update this setting.",
      danteroReaders: {
        title: 'Dantero readers',
      },
    },
    defaultMappingApp: {
      title: 'Default navigation app',
    },
  },
  permissionsScreen: {
    faceIdDisclaimer: 'If you activate Face ID, you log in with one glance. You can always keep using your PIN code.',
    touchIdDisclaimer:
      'If you activate Touch ID, you log in with any fingerprint registered on this device. You can always keep using your PIN code.',
    fingerprintDisclaimer:
      'If you activate Fingerprint, you log in with any fingerprint registered on this device. You can always keep using your PIN code.',
  },
  pincode: {
    titleConfirmFailed: 'Your entries did not match',
    subtitleError: 'Please try again',
    titleAttemptFailed: 'Incorrect PIN code',
    titleEnter: 'Enter your PIN code',
    titleConfirm: 'Confirm your PIN code',
    subtitleChoose: 'To keep your information secure',
    titleChoose: 'Choose your PIN code',
    changePin: 'Change PIN code',
    pinChanged: {
      title: 'PIN code changed',
      message: 'Use your new PIN code from now on.',
    },
  },
  biometricsPermissionPopup: {
    confirmWithFingerprint: 'Confirm with your fingerprint',
    fingerprintTitle: 'Do you want to allow "Visitra" to use Fingerprint?',
    fingerprintMessage: 'Visitra requires Fingerprint access to allow you quick and secure access.',
    touchIdTitle: 'Do you want to allow "Visitra" to use Touch ID?',
    touchIdMessage: 'Visitra requires TouchID access to allow you quick and secure access.',
    doNotAllow: "Don't allow",
    ok: 'Ok',
  },
  biometrics: {
    fingerprint: 'Fingerprint',
  },
  searchPatientScreen: {
    searchPatient: 'Search patient',
    searchVisit: 'Search visit',
    createPatientButton: 'Create new patient',
    patientArchivedTitle: 'Patient archived',
    patientArchivedMessage: 'You can unarchive the patient through Orvane',
    noData: 'No suggested patients could be found, please try again',
    deviceOnly: 'Only the patients on this device were searched.',
    instruction: {
      line1: 'Search for a patient by name,',
      line2: 'national number or municipality.',
      line3: 'Type at least 3 characters.',
      line4: 'Is the patient not in the list?',
    },
  },
  optionsScreen: {
    newVisit: 'New visit',
    colleagues: 'Colleagues',
    patients: 'Patients',
  },
  mediaPicker: {
    takeImage: 'Take photo',
    chooseImage: 'Choose photo',
    chooseFile: 'Choose file',
    eidPhoto: 'eID photo',
  },
  idCardOptionsScreen: {
    title: 'Select type of card',
  },
  readIdOptionsScreen: {
    title: 'How do you want to read the card?',
    vignetteBarcodeRemark: {
      line1: 'Reason for reading a sticker',
      line2:
        'Attention:\nFor care that requires the patient to be present, a sticker may only be used if the patient does not have a valid identity document.',
    },
  },
  syncScreen: {
    sendFile: 'Send photo or document',
    fileMissing: 'The file is no longer on this device.',
    amountOfItems: 'Number of waiting actions: ',
    title: 'Offline Data',
    updateVisit: 'Update visit',
    deleteVisit: 'Delete visit',
    updatePatient: 'Update patient',
    updateObservations: 'Update parameters',
    updateContactPerson: 'Update contact person',
    removeQueueObjectMessage: 'Are you sure you want to undo this action?',
    removeQueueObjectTitle: 'Undo action',
    outOfSync: 'Out of sync',
    startSyncTitle: 'Synchronise data',
    startSyncButton: 'Start synchronisation',
    syncLastExecuted: 'Last synchronisation:',
    loading: 'Synchronising...',
    pleaseWait: 'Please wait',
    patientSelected: 'Patient selected',
    createVisit: 'Create visit',
    amountOfFailedItems: 'Number of failed actions: ',
    createWoundObservations: 'Create wound evaluation',
    createWoundCondition: 'Create wound care file',
  },
  idManualInputScreen: {
    title: 'Manual input',
    delayedTitle: 'Deferred reading',
    manualInputReason: 'Reason of manual input',
    ssin: 'NISS',
    cardNumber: 'Card number',
  },
  cameraScannerModal: {
    title: 'Scan card',
    instructions: 'Place code in the green square',
  },
  cameraScannedIdInformationScreen: {
    title: 'Scanned ID',
  },
  statistics: {
    cardReadings: 'Card readings',
    visits: 'Executed visits',
    electronicReadings: 'Electronic readings',
  },
  locationOptionsScreen: {
    title: 'Select location',
  },
  colleagueListScreen: {
    title: 'Colleagues',
    noResultsFound: 'No colleagues found',
    worksToday: 'Works today',
  },
  colleagueContactScreen: {
    title: 'Colleague',
    notFound: 'Contact info for this colleague could not be found',
    address: 'Address',
  },
  loggedOutScreen: {
    title: 'You are logged out',
    text: 'Log in again to continue working.',
    buttonText: 'Log in again',
  },
  updateModal: {
    install: 'Update',
    can: 'There is a new version available',
    must: 'Please update this version',
    title: 'Update available',
  },
  updateAvailable: {
    subtitle: 'Tap to install the latest version',
    title: 'Update available',
  },
  helpScreen: {
    splashtop: 'Splashtop',
    reportBugTitle: 'Report a bug',
    reportBugMessage: "It's better to report a bug directly on the screen where it occurs by shaking your device.",
    manual: 'User manual',
    helpdesk: 'Helpdesk',
  },
  eidReadingErrorModal: {
    title: 'Something went wrong while reading the eID card.',
    subtitle: "You can initiate another card reading attempt by pressing the 'Retry' button below.",
    technicalError: 'Technical error:',
    stepsInfo: 'If the problem persists, there are several troubleshooting steps you can check:',
    step1:
      'Make sure the card reader is charged. An orange light on the reader means that the battery is almost empty.',
    step2:
      'Switch the card reader off by holding its button until the light goes out. Wait about 5 seconds and switch it on again. Then close the Mireval Visitra app and open it again.',
    step3:
      'Remove the card reader from your phone\'s Bluetooth devices (its name is on the back of the reader and starts with "FT_"). Pair it again and then read the card again.',
    step4: 'Report the problem by shaking your device or contact the helpdesk.',
    readCard: 'Read card again',
    bluetoothSettings: 'Open bluetooth settings',
  },
  eidNoCardInsertedModal: {
    title: 'No eID card detected',
    subtitle: 'Please make sure you inserted the card correctly in the reader and retry.',
    retryCardReading: 'Retry card reading',
  },
  readerState: {
    NONE_CHOSEN: 'No card reader chosen yet. Choose one in the menu.',
    SEARCHING: 'Looking for the card reader. Is it switched on?',
    CONNECTED: 'Card reader connected. Insert the card.',
    CARD_IN: 'Card in the reader.',
    READING: 'Reading the card.',
    LOST: 'Card reader no longer connected. Switch it on again.',
  },
  handoverSummaryScreen: {
    title: 'Handover summary',
    listEmpty: 'No handover for this day',
    handoverCard: {
      patientDetails: {
        yearsOld: 'years old',
      },
      interventions: {
        title: 'Interventions',
      },
      files: {
        title: 'Files',
      },
      observations: {
        title: 'Observations',
      },
    },
  },
  navigationOptions: {
    title: 'Which app do you want to use?',
  },
};
