/*
 * Supplies the fixed Dutch wording of the app's screens, dialogs and modals, from login and the
 * worklist through visits, card reading, offline sync and settings. It is one nested constant
 * without logic: a text is reached by its path, such as worklistScreen.actions.merge.confirm, and
 * runtime values enter through {{...}} placeholders. The one value not written in place is the
 * service desk number, imported so that the maintenance screen shows the shared constant, read
 * once when the module loads. Wording for code values, such as document types or reminder kinds,
 * sits in codeLabels instead.
 */
import { SERVICE_DESK_PHONE_NUMBER } from '#/localisation/serviceDesk';

/**
 * The _plural suffix is i18next's older plural form, chosen by an option named count. For
 * transfer.done, count 1 gives "1 bezoek" and count 2 picks done_plural, "2 bezoeken";
 * wrongPinEntered prints {{attempts}}, so it needs count for the choice as well as attempts for
 * the text. Keep the trailing space in selectMonth, amountOfItems and amountOfFailedItems, since
 * it separates the label from a value placed after it. The keys visitTabScreen, settingsScreen and
 * colleagueContactScreen also exist in codeLabels with other contents, so a shallow spread of both
 * objects into one would drop one side's texts; combining them takes a deep merge.
 */
export const dayScreens = {
  maintenanceScreen: {
    title: 'Onderhoud',
    message: 'De app is tijdelijk onbeschikbaar. We lossen dit zo snel mogelijk op. Onze excuses voor het ongemak.',
    emergencyLine: 'Indien dringend, contacteer dan aub onze service desk op',
    emergencyPhoneNumber: SERVICE_DESK_PHONE_NUMBER,
  },
  homeScreen: {
    login: 'Aanmelden',
    welcomeBack: 'Welkom terug',
    eidLogin: 'Aanmelden met eID',
    environmentSwitchEnabled:
      'U hebt de omgevingskeuze ingeschakeld, u kunt nu wisselen tussen de verschillende omgevingen',
    sessionExpired: 'Uw sessie is verstreken. Gelieve opnieuw in te loggen',
    changeEnvironment: 'Omgeving wijzigen',
  },
  eidLogin: {
    instructions: 'Verbind de kaartlezer en steek uw kaart in a.u.b.',
    enterPin: 'Voer uw PIN-code in',
    authorize: 'Bevestigen',
    pinVerified: 'PIN-code correct',
    pinBlocked:
      'U heeft 3 keer een verkeerde pincode ingegeven waardoor uw eID geblokkeerd werd. Gelieve u naar uw gemeentediensten te richten om uw kaart te deblokkeren.',
    wrongPinEntered: 'U heeft een verkeerde PIN-code ingevoerd, er blijft nog {{attempts}} poging over.',
    wrongPinEntered_plural: 'U heeft een verkeerde PIN-code ingevoerd, er blijven nog {{attempts}} pogingen over.',
    cardAlreadyIn: 'Uw kaart zit al in de kaartlezer. Neem ze eruit en steek ze opnieuw in.',
    signingIn: 'U wordt aangemeld. Uw kaart mag eruit.',
    notSigned: 'De kaart heeft het aanmelden niet bevestigd. Ga terug en begin opnieuw.',
  },
  calendarScreen: {
    pickDate: 'Kies een datum',
    today: 'vandaag',
    selectMonth: 'Selecteer maand in ',
    selectYear: 'Selecteer jaar',
  },
  worklistScreen: {
    planned: 'Gepland',
    executed: 'Uitgevoerd',
    cancelled: 'Geannuleerd',
    cancelledVisits: 'Geannuleerde bezoeken',
    endOfWorklist: '- Einde van de werklijst -',
    listEmpty: {
      planned: 'Geen geplande bezoeken',
      executed: 'Geen uitgevoerde bezoeken',
      cancelled: 'Geen geannuleerde bezoeken',
      notSynced: 'Deze zijn misschien nog niet gesynchroniseerd.',
      partlySynced: 'Misschien zijn nog niet alle bezoeken gesynchroniseerd.',
    },
    loadFailed: 'De bezoeken konden niet geladen worden.',
    storedDay: 'De lijst kon niet vernieuwd worden. Dit is wat op uw toestel bewaard is.',
    actions: {
      transfer: {
        tabTitle: 'Doorgeven',
        selectColleague: 'Selecteer een collega',
        doneTitle: 'Doorgegeven',
        done: '{{name}} neemt {{count}} bezoek over.',
        done_plural: '{{name}} neemt {{count}} bezoeken over.',
      },
      merge: {
        tabTitle: 'Samenvoegen',
        severalPatients: 'Dat kan alleen met bezoeken van dezelfde patiënt.',
        confirm:
          'Bent u zeker dat u deze bezoeken wilt samenvoegen? Parameters, observaties, documenten etc. worden bij één bezoek gevoegd. De andere bezoeken worden verwijderd.',
      },
    },
  },
  visitDetailScreen: {
    visit: 'Bezoek',
    careFile: 'Zorgdossier',
    visitNotFound: 'Bezoek niet gevonden...',
    discardChangesAlertMessage: 'Voer eerst het bezoek uit.',
    resettingVisit: 'Bezoek wordt teruggezet...',
    supervisingNurse: 'Attesterende verpleegkundige',
    invalidErrorMessage:
      'Het bezoek kon niet uitgevoerd worden omdat 1 of meerdere velden niet correct werden ingevuld.',
  },
  visitTabScreen: {
    careAddress: 'Zorgadres',
    interventionsAndTasks: 'Interventies & taken',
    addObservation: 'Observatie toevoegen',
    updateObservation: 'Observatie aanpassen',
    noEidRead: 'Geen kaartlezing',
    readEidButtonText: 'Lees kaart in',
    readEidAgainButtonText: 'Lees kaart opnieuw in',
    executeVisit: 'Bezoek uitvoeren',
    executed: 'Uitgevoerd',
    notExecuted: 'Niet uitgevoerd',
    performAllInterventions: 'Alle interventies uitgevoerd?',
    noInterventions: 'Voeg minstens één interventie toe',
    oralPrescription: 'Gelieve voorschrift(en) op te halen bij de patiënt',
    updateVisit: 'Bewaren',
    exceptions: 'Uitzonderlijke gebeurtenissen',
    addedToVisit: 'Toegevoegd aan bezoek',
    cancelVisit: 'Bezoek annuleren',
    replanVisit: 'Uitvoering ongedaan maken',
    replanVisitTitle: 'Uitvoering ongedaan maken',
    replanVisitMessage:
      'Bent u zeker dat u het bezoek terug op gepland wilt zetten en alle gekoppelde gegevens (parameters, observaties, bijlages, kaartlezing) wilt verwijderen?',
    deleteVisit: 'Bezoek verwijderen',
    deleteVisitTitle: 'Bezoek verwijderen',
    deleteVisitMessage:
      'Bent u zeker dat u het bezoek en alle gekoppelde gegevens (parameters, observaties, bijlages, kaartlezing) wilt verwijderen?',
    intervention: 'Interventie',
    document: 'Foto/document',
    deleteDocumentConfirmation: 'Bent u zeker dat u het document wilt verwijderen?',
    katzEvaluation: 'KATZ-evaluatie',
    noCareAddress: 'Geen zorgadres beschikbaar! Tik om domicilie toe te voegen.',
    emptyCareAddresses: 'Geen zorgadressen gevonden',
    futureVisit: 'Bezoeken in de toekomst kunnen niet uitgevoerd worden.',
    fillInDuration: 'Vul de duur van de behandeling in',
    woundCareOffline: 'Wondzorgdossier aanmaken wordt momenteel offline niet toegelaten.',
    validationErrors: 'De interventie kan niet worden uitgevoerd vanwege de volgende fouten:',
    addDataToVisit: 'Welke gegevens wilt u toevoegen?',
    identityValidation: 'Identiteitsvalidatie',
    saveWithoutIdentityValidation: 'Bezoek bewaren zonder identiteitsvalidatie',
    exceptionalOccurrence: 'Uitzonderlijke gebeurtenis',
    addNotes: 'Observatie bij bezoek',
    updateNotes: 'Observatie bij bezoek aanpassen',
    editVisit: 'Bezoek aanpassen',
    replanVisitConfirm: 'Bezoek terugzetten',
    deleteVisitConfirm: 'Bezoek verwijderen',
    dialog: {
      covid: {
        title: 'Opgelet',
        message: 'Bevestigt u de validatie van het bezoek zonder kaartlezing?',
      },
      noEidRead: {
        title: 'Opgelet',
        message:
          'Zonder het inlezen van een document (elektronisch of manueel) mag geen derderbetalersregeling worden toegepast.',
      },
      noCareAddress: {
        title: 'Geen zorgadres',
        message: 'Er is steeds een zorgadres nodig wanneer een bezoek wordt uitgevoerd.',
      },
      eidInfoMatches: {
        title: 'Patiënt bijwerken',
        message: 'De ssin en kaartnummer van de patiënt worden aangepast aan de hand van de gelezen kaart',
      },
      cancelVisit: {
        title: 'Bezoek annuleren',
        message: 'Alle wijzigingen op dit bezoek gaan verloren. Bent u zeker dat u het bezoek wil annuleren?',
      },
    },
  },
  identificationScreen: {
    identificationHeader: 'Identificatiemogelijkheden',
  },
  settingsScreen: {
    logout: 'Afmelden',
    deleteUser: 'Gebruiker verwijderen',
    deleteUserKeepsWork:
      'Werk dat nog niet verzonden is, blijft bewaard tot deze gebruiker zich hier opnieuw aanmeldt en een nieuwe pincode kiest.',
    use: 'Gebruik',
    securityShield: 'Schermafdrukken blokkeren',
    covid: 'Covid-19',
    automaticAppLock: 'Automatische vergrendeling',
    hello: 'Hallo',
    reportBugTitle: 'Meld een bug',
    reportBugMessage:
      'Je kan nog beter een bug melden door op het scherm waar het zich voordoet met je toestel te schudden.',
    help: 'Help',
    appLock: 'App vergrendelen',
    deleteUserCancelButton: 'Annuleren',
    deleteUserConfirmButton: 'Gebruiker verwijderen',
    cardReader: {
      menuItem: 'Kaartlezer',
      selectReader: 'Welke kaartlezer gebruikt u?',
      onChange: {
        title: 'Nieuwe kaartlezer geselecteerd',
        message: 'De app start nu vanzelf opnieuw op om de nieuwe kaartlezer te gebruiken.',
      },
      externalReaders: {
        title: 'Externe eID-kaartlezers',
      },
      headerText:
        'Selecteer hieronder de correcte eID-kaartlezer. Indien de foute eID-kaartlezer geselecteerd werd, zal de app geen connectie kunnen maken met de eID-kaartlezer.',
      danteroReaders: {
        title: 'Dantero eID-kaartlezers',
      },
    },
    defaultMappingApp: {
      title: 'Standaard navigatie-app',
    },
  },
  permissionsScreen: {
    faceIdDisclaimer: 'Als je Face ID activeert, meld je je met één blik aan. Je pincode blijft ook steeds bruikbaar.',
    touchIdDisclaimer:
      'Als je Touch ID activeert, meld je je aan met elke vingerafdruk die op dit toestel geregistreerd is. Je pincode blijft ook steeds bruikbaar.',
    fingerprintDisclaimer:
      'Als je Fingerprint activeert, meld je je aan met elke vingerafdruk die op dit toestel geregistreerd is. Je pincode blijft ook steeds bruikbaar.',
  },
  pincode: {
    titleConfirmFailed: 'Je gaf een foute pincode in.',
    subtitleError: 'Probeer je even opnieuw?',
    titleAttemptFailed: 'Je gaf een foute pincode in.',
    titleEnter: 'Geef je huidige pincode in',
    titleConfirm: 'Bevestig je pincode',
    subtitleChoose: 'Om uw informatie te beveiligen',
    titleChoose: 'Geef je nieuwe pincode in',
    changePin: 'Pincode wijzigen',
    pinChanged: {
      title: 'Pincode gewijzigd',
      message: 'Gebruik vanaf nu je nieuwe pincode.',
    },
  },
  biometricsPermissionPopup: {
    confirmWithFingerprint: 'Bevestig met uw vingerafdruk',
    fingerprintTitle: 'Wilt u "Visitra" toegang geven tot Fingerprint?',
    fingerprintMessage: 'Visitra gebruikt Fingerprint voor een snelle en veilige toegang.',
    touchIdTitle: 'Wilt u "Visitra" toegang geven tot Touch ID?',
    touchIdMessage: 'Visitra gebruikt TouchID voor een snelle en veilige toegang.',
    doNotAllow: 'Niet toestaan',
    ok: 'Ok',
  },
  biometrics: {
    fingerprint: 'vingerafdruk',
  },
  searchPatientScreen: {
    searchPatient: 'Patiënt zoeken',
    searchVisit: 'Bezoek zoeken',
    createPatientButton: 'Nieuwe patiënt aanmaken',
    patientArchivedTitle: 'Patiënt gearchiveerd',
    patientArchivedMessage: 'Je kan de patiënt dearchiveren via Orvane.',
    noData: 'Er werden geen overeenkomende patiënten gevonden, probeer het opnieuw',
    deviceOnly: 'Enkel de patiënten op dit toestel werden doorzocht.',
    instruction: {
      line1: 'Zoek een patiënt op naam,',
      line2: 'rijksregisternummer of gemeente.',
      line3: 'Typ minstens 3 tekens.',
      line4: 'Staat de patiënt niet in de lijst?',
    },
  },
  optionsScreen: {
    newVisit: 'Nieuw bezoek',
    colleagues: "Collega's",
    patients: 'Patiënten',
  },
  mediaPicker: {
    takeImage: 'Foto nemen',
    chooseImage: 'Foto kiezen',
    chooseFile: 'Bestand kiezen',
    eidPhoto: 'eID-foto',
  },
  idCardOptionsScreen: {
    title: 'Selecteer type kaart',
  },
  readIdOptionsScreen: {
    title: 'Hoe wilt u de kaart inlezen?',
    vignetteBarcodeRemark: {
      line1: 'Opgelet!',
      line2:
        'Attentie:\nVoor de prestaties die de aanwezigheid van de patiënt vereisen, is het gebruik van een klever slechts toegestaan als de rechthebbende niet over een geldig identiteitsdocument beschikt.',
    },
  },
  syncScreen: {
    executedAt: 'Uitgevoerd op',
    openVisit: 'Bezoek openen',
    sendFile: 'Foto of document verzenden',
    fileMissing: 'Het bestand staat niet meer op dit toestel.',
    foreignAnswer: 'Het netwerk heeft dit niet doorgelaten.',
    amountOfItems: 'Aantal wachtende acties: ',
    title: 'Offline data',
    updateVisit: 'Bezoek aanpassen',
    deleteVisit: 'Bezoek verwijderen',
    updatePatient: 'Patiënt aanpassen',
    updateObservations: 'Parameters aanpassen',
    updateContactPerson: 'Contactpersoon aanpassen',
    removeQueueObjectMessage: 'Bent u zeker dat u deze actie ongedaan wil maken?',
    removeQueueObjectTitle: 'Actie ongedaan maken',
    photo: 'Foto',
    removeRefusedTitle: 'Uit de lijst halen',
    removeRefusedMessage: 'Wat u invoerde, wordt dan gewist.',
    outOfSync: 'Niet gesynchroniseerd',
    startSyncTitle: 'Gegevens synchroniseren',
    startSyncButton: 'Start synchronisatie',
    syncLastExecuted: 'Laatste synchronisatie:',
    loading: 'Synchroniseren...',
    pleaseWait: 'Even geduld',
    patientSelected: 'Patiënt geselecteerd',
    createVisit: 'Bezoek aanmaken',
    amountOfFailedItems: 'Aantal mislukte acties: ',
    failedItemsHint: 'Deze wijzigingen zijn niet bewaard. Ga na wat u nog moet ingeven.',
    createWoundObservations: 'Wondbeoordeling aanmaken',
    createWoundCondition: 'Wondzorgdossier aanmaken',
  },
  idManualInputScreen: {
    title: 'Manuele ingave',
    delayedTitle: 'Uitgestelde lezing',
    manualInputReason: 'Reden van manuele ingave',
    ssin: 'INSZ',
    cardNumber: 'Kaartnummer',
  },
  cameraScannerModal: {
    title: 'Kaart scannen',
    instructions: 'Plaats de code in het groene vierkant',
  },
  cameraScannedIdInformationScreen: {
    title: 'Gescande ID',
  },
  statistics: {
    cardReadings: 'Kaartlezingen',
    visits: 'Uitgevoerde bezoeken',
    electronicReadings: 'Elektronische lezingen',
  },
  locationOptionsScreen: {
    title: 'Selecteer locatie',
  },
  colleagueListScreen: {
    title: "Collega's",
    noResultsFound: "Geen collega's gevonden",
    worksToday: 'Werkt vandaag',
  },
  colleagueContactScreen: {
    title: 'Collega',
    notFound: 'De contactgegevens van deze collega werden niet gevonden',
    address: 'Adres',
  },
  loggedOutScreen: {
    title: 'U bent afgemeld',
    text: 'Meld u opnieuw aan om verder te werken.',
    buttonText: 'Opnieuw aanmelden',
  },
  updateModal: {
    install: 'Bijwerken',
    can: 'Er is een nieuwe versie beschikbaar',
    must: 'Werk deze versie bij',
    title: 'Update beschikbaar',
  },
  updateAvailable: {
    subtitle: 'Tik om de nieuwste versie te installeren',
    title: 'Update beschikbaar',
  },
  helpScreen: {
    splashtop: 'Splashtop',
    reportBugTitle: 'Meld een bug',
    reportBugMessage:
      'Je kan nog beter een bug melden door op het scherm waar het zich voordoet met je toestel te schudden.',
    shaken: 'Je hebt met je toestel geschud. Wil je een probleem op dit scherm melden?',
    manual: 'Handleiding',
    helpdesk: 'Helpdesk',
  },
  eidReadingErrorModal: {
    title: 'Er ging iets mis tijdens het inlezen van de eID-kaart.',
    subtitle: "U kan een nieuwe kaartlezing starten door hieronder op 'Lees kaart opnieuw in' te drukken.",
    technicalError: 'Technische fout:',
    stepsInfo: 'Als het probleem blijft bestaan, kunt u de volgende stappen proberen:',
    step1:
      'Controleer of de kaartlezer opgeladen is. Brandt er een oranje lampje op de kaartlezer, dan is de batterij bijna leeg.',
    step2:
      'Zet de kaartlezer uit door de knop ingedrukt te houden tot het lampje dooft. Wacht ongeveer 5 seconden en zet de kaartlezer weer aan. Sluit daarna de app Mireval Visitra en open ze opnieuw.',
    step3:
      'Verwijder de kaartlezer uit de Bluetooth-apparaten van uw telefoon (de naam staat op de achterkant van de kaartlezer en begint met "FT_"). Koppel de kaartlezer opnieuw en lees de kaart daarna opnieuw in.',
    step4: 'Meld het probleem door met uw toestel te schudden of neem contact op met de helpdesk.',
    readCard: 'Lees kaart opnieuw in',
    bluetoothSettings: 'Open Bluetooth instellingen',
  },
  eidNoCardInsertedModal: {
    title: 'Geen eID-kaart gevonden',
    subtitle: 'Gelieve na te gaan of dat u de kaart correct in de kaartlezer gestoken heeft en probeer opnieuw.',
    retryCardReading: 'Lees kaart opnieuw in',
  },
  readerState: {
    NONE_CHOSEN: 'Nog geen kaartlezer gekozen. Kies er een in het menu.',
    SEARCHING: 'Kaartlezer wordt gezocht. Staat hij aan?',
    CONNECTED: 'Kaartlezer verbonden. Steek de kaart in.',
    CARD_IN: 'Kaart in de kaartlezer.',
    READING: 'Kaart wordt gelezen.',
    LOST: 'Kaartlezer niet meer verbonden. Zet hem weer aan.',
  },
  handoverSummaryScreen: {
    title: 'Samenvatting overdracht',
    listEmpty: 'Geen overdracht voor deze dag',
    handoverCard: {
      patientDetails: {
        yearsOld: 'jaar oud',
      },
      interventions: {
        title: 'Interventies',
      },
      files: {
        title: 'Bestanden',
      },
      observations: {
        title: 'Observaties',
      },
    },
  },
  navigationOptions: {
    title: 'Welke app wilt u gebruiken?',
  },
};
