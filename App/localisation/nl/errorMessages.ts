/*
 * Supplies the Dutch wording for errors, refused actions and warnings, as one constant tree with
 * no logic of its own. The tree is merged with the other Dutch groups in nl.ts, after which a text
 * is known by its dotted path, such as errorMessages.visitApi.getVisit.message. Leaves are strings
 * and everything above them is grouping, so the nesting itself forms the keys, and renaming or
 * moving a group changes each key below it. The one value from outside is the service desk number,
 * which is put into its sentence when the module loads.
 */
import { SERVICE_DESK_PHONE_NUMBER } from '#/localisation/serviceDesk';

/**
 * The inner errorMessages level repeats the export name on purpose: the export is only a container
 * for merging, and the inner name becomes the first part of each key. Entries may lack a title, as
 * bloodPressureRequired does, but the tests look for a message under each ErrorMessageKey value
 * outside a short list. Tokens in double braces, {{excess}} and {{name}}, must return unchanged in
 * the French and English texts. The limits of 9,4 MB and 6 documents are plain text, so a changed
 * limit needs an edit here too. Keep this the only export, because the duplicate test reads just
 * the first one.
 */
export const errorMessages = {
  errorMessages: {
    defaultError: {
      title: 'Er ging iets mis',
      message: 'Gelieve opnieuw te proberen',
    },
    unexpectedError: {
      title: 'Er ging iets onverwacht mis',
      message: 'Probeer het later opnieuw',
    },
    storedStateIncomplete: {
      title: 'Gegevens onvolledig',
      message:
        'Een deel van de gegevens op dit toestel kon niet gelezen worden. De rest is bewaard. Kijk na of uw laatste wijzigingen er nog zijn.',
    },
    storedStateSetAside: {
      title: 'Bewaarde gegevens onleesbaar',
      message:
        'De gegevens op dit toestel konden niet gelezen worden. Ze zijn apart gezet en de app begint opnieuw. Had u nog niet verzonden wijzigingen, verwittig dan de helpdesk.',
    },
    storedStateLocked: {
      title: 'Beveiligde opslag niet bereikbaar',
      message: `Uw toestel geeft de gegevens van de app nog niet vrij. Er is niets verloren. Maak plaats vrij als het geheugen vol is en probeer het opnieuw. Helpt dat niet, start dan uw toestel opnieuw op of bel de helpdesk op ${SERVICE_DESK_PHONE_NUMBER}.`,
    },
    openInAnotherTab: {
      title: 'Visitra is open in een ander tabblad',
      message: 'Sluit dat tabblad om hier verder te gaan.',
    },
    severeError: {
      title: 'Er is een fout opgetreden',
      message: 'Probeer het later opnieuw a.u.b.',
    },
    offlineWarningAlert: {
      title: 'Deze functie werkt niet offline',
      message: 'Gelieve eerst online te gaan om te hervatten',
    },
    changesWaiting: {
      title: 'Dit kan nog niet',
      message: 'Uw wijzigingen worden nog verzonden. U kan intussen verder werken.',
    },
    dayLoading: {
      title: 'Dit kan nog niet',
      message: 'De gegevens van vandaag worden nog geladen. U kan intussen verder werken.',
    },
    changeNotStored: {
      title: 'Nog niet verzonden',
      message:
        'Het geheugen van dit toestel is vol. Laat de app open tot de wijziging verzonden is, anders gaat ze verloren.',
    },
    photoNotStored: {
      title: 'Foto nog niet verzonden',
      message:
        'Het geheugen van dit toestel is vol. Laat de app open tot de foto verzonden is, anders gaat die verloren.',
    },
    noReaderOrCardPresent: {
      title: 'Geen kaartlezer en/of kaart',
      message: 'Gelieve de lezer te connecteren en een kaart in te steken en probeer het opnieuw.',
    },
    bloodPressureRequired: {
      message: 'Gelieve zowel de systolische als de diastolische bloeddrukwaarde in te geven.',
    },
    actionDisabled: {
      title: 'Actie niet toegestaan',
      message: 'Deze actie is op dit moment niet toegestaan',
    },
    documentSize: {
      message: 'Documenten mogen niet groter zijn dan 9,4 MB.',
    },
    tooManyDocuments: {
      message: 'Er kunnen maximaal 6 documenten toegevoegd worden aan een bezoek.',
    },
    outOfSyncError: {
      title: 'Out of sync error',
      message: 'De data die u wilt aanpassen, werd reeds aangepast',
    },
    outcomeUnknown: {
      message: 'Er kwam geen antwoord. Misschien is het toch gelukt: probeer het opnieuw voor u iets wijzigt.',
    },
    changedMeanwhile: {
      message: 'Iemand anders heeft dit intussen gewijzigd. Kijk het na en probeer opnieuw.',
    },
    deletedMeanwhile: {
      message: 'Iemand anders heeft dit intussen verwijderd. Uw wijziging is niet bewaard.',
    },
    syncError: {
      title: 'Sync mislukt',
      message: 'Sync is niet volledig gelukt. U kan wel verder werken.',
    },
    changeRefused: {
      title: 'Wijziging geweigerd door de server',
      message: "Tik hier om te zien wat u invoerde. U vindt het ook in het menu bij 'Offline data'.",
    },
    visitRefused: {
      title: 'Bezoek nog niet bewaard',
      message: 'Tik hier om te kiezen of u behoudt wat u invoerde.',
    },
    recordDeleted: {
      title: 'Intussen verwijderd door iemand anders',
      message: "Tik hier om te zien wat u invoerde. U vindt het ook in het menu bij 'Offline data'.",
    },
    visitCancelled: {
      title: 'Bezoek intussen geannuleerd door iemand anders',
      message: "Tik hier om te zien wat u invoerde. U vindt het ook in het menu bij 'Offline data'.",
    },
    changeSent: {
      title: 'Ongedaan maken kan niet meer',
      message: 'De wijziging is al verzonden.',
    },
    manualSyncError: {
      title: 'De sync kan nu niet uitgevoerd worden',
      message: 'De uitgaande queue moet eerst leeg zijn',
    },
    notesTooLong: {
      title: 'Nog niet bewaard',
      message: 'Samen met wat een collega hier schreef, is de tekst {{excess}} tekens te lang. Kort hem in.',
    },
    storedParameterEmptied: {
      title: 'Waarde al bewaard',
      message: 'Deze waarde is al bewaard. U kan ze verwijderen in het overzicht van de parameter.',
    },
    storedWoundValueEmptied: {
      title: 'Waarde al bewaard',
      message: 'Deze waarde is al bewaard en kan niet leeggemaakt worden. Ze staat er opnieuw.',
    },
    addParameterNotOnVisit: {
      message: 'Parameters kunnen enkel toegevoegd worden op een bezoek.',
    },
    screenshotForbidden: {
      title: 'Screenshot verboden',
      message:
        'Het is verboden om screenshots te nemen in Visitra vanwege privacy. We dringen erop aan dat u onmiddelijk de screenshot verwijdert!',
    },
    recordingForbidden: {
      title: 'Screen recording verboden',
      message:
        'Het is verboden om screen recordings te nemen in Visitra vanwege privacy. We dringen erop aan dat u onmiddelijk de opname verwijdert !',
    },
    updatePatientAddressError: {
      message: 'Adres updaten van de patiënt is mislukt. Gelieve deze manueel up te daten.',
    },
    uploadPhotoError: {
      title: 'Upload foto',
      message: 'Er ging iets mis tijdens het uploaden van de foto, probeer het later opnieuw.',
    },
    downloadPhotoError: {
      title: 'Probleem bij het downloaden',
      message: 'Er is een fout opgetreden tijdens het downloaden van het document.',
    },
    falseEidError: {
      message: 'Het ingelezen document of eID komt niet overeen met dat van de patient.',
      cardOf: 'Dit is de kaart van {{name}}.',
    },
    ownEidError: {
      title: 'Uw eigen kaart zit in de kaartlezer',
      message: 'Steek de kaart van de patiënt in.',
    },
    readEidFutureError: {
      message: 'Je kan geen eID inlezen voor een bezoek in de toekomst.',
    },
    eidCertificatesError: {
      message: 'Ophalen van de nodige certificaten mislukt. Probeer het opnieuw.',
    },
    loginFailed: {
      title: 'Aanmelden is niet gelukt',
      message:
        'De server is niet bereikbaar of heeft een probleem. Controleer uw verbinding en probeer het straks opnieuw.',
    },
    nurseNotStored: {
      title: 'Aanmelden is niet gelukt',
      message: 'Dit toestel kan niets meer bewaren. Maak geheugen vrij en meld u opnieuw aan.',
    },
    eidLoginFailed: {
      title: 'Inloggen met eID mislukt',
      message: 'Probeer het opnieuw of neem contact op met je verantwoordelijke',
    },
    noSsin: {
      title: 'Het bezoek kan niet uitgevoerd worden.',
      message: 'Gelieve een INSZ te voorzien:',
    },
    invalidSsin: {
      title: 'Ongeldige INSZ',
      message: 'Gelieve een geldige INSZ te voorzien',
    },
    invalidCardnumber: {
      title: 'Ongeldig kaartnummer',
      message: 'Gelieve een geldige kaartnummer te voorzien',
    },
    eidPictureError: {
      title: 'eID foto ophalen mislukt',
      message: 'Probeer het opnieuw',
    },
    wrongIdentityValidation: {
      title: 'Het bezoek kan niet uitgevoerd worden',
      message:
        'Het ingelezen document of eID komt niet overeen met dat van de patient. Gelieve de correcte kaart in te lezen.',
    },
    noCameraPermission: {
      title: 'Toestemming nodig',
      message: 'Geef toestemming voor gebruik van de camera als u deze functionaliteit wilt gebruiken a.u.b.',
    },
    noStoragePermission: {
      title: 'Toestemming nodig',
      message: 'Geef toestemming voor gebruik van de opslag als u deze functionaliteit wilt gebruiken a.u.b.',
    },
    noLocationPermission: {
      title: 'Toestemming nodig',
      message: 'Geef toestemming voor gebruik van de locatie om de Bluetooth reader te kunnen gebruiken.',
    },
    noBluetoothPermission: {
      title: 'Toestemming nodig',
      message: 'Sta bluetooth-gebruik toe als je deze functionaliteit wilt gebruiken.',
    },
    getUserError: {
      message: 'Er is iets mis gegaan tijdens het ophalen van het gebruikersprofiel. Probeer het later opnieuw.',
    },
    invalidQuestionnaireError: {
      title: 'Foute invoer',
      message: 'Gelieve alle verplichte velden in te vullen a.u.b.',
    },
    navigationLinkError: {
      title: 'De navigatie kon niet worden geopend.',
      message: 'Er is iets misgegaan bij het openen van de navigatie naar dit adres.',
    },
    openFileError: {
      title: 'Fout bij het openen van het bestand',
      message: 'Geen bruikbare app gevonden om dit document te openen.',
    },
    idScannerErrors: {
      invalidValue: {
        title: 'Verkeerd documenttype gekozen',
        message: 'De gescande code is niet geldig voor het gekozen documenttype.',
      },
      noValueFound: {
        title: 'Geen waarde gevonden',
        message: 'Geen waarde gevonden in scan, probeer opnieuw a.u.b. .',
      },
    },
    eidReaderErrors: {
      defaultError: {
        title: 'Er is een fout opgetreden',
        message: 'Gelieve een geldig ID voor deze patiënt te gebruiken',
      },
      cardNotSupported: {
        title: 'Kaart niet ondersteund',
        message: 'Gelieve een geldig eID correct in te lezen',
      },
      noCard: {
        title: 'Geen kaart gevonden',
        message: 'Gelieve een kaart van uw patiënt in te lezen in de Bluetooth kaartlezer',
      },
      readerNotFound: {
        title: 'Kaartlezer niet geconnecteerd',
        message: 'Gelieve de kaartlezer te verbinden met Bluetooth',
      },
      readerNotSupported: {
        title: 'Kaartlezer niet gesupporteerd',
        message: 'Uw kaartlezer wordt niet ondersteund door de eID-SDK',
      },
      bluetoothDisabled: {
        title: 'Bluetooth uitgeschakeld',
        message: 'Tik op dit bericht om verbinding te maken.',
      },
      dataEmpty: {
        title: 'Er is een fout opgetreden tijdens het lezen van de ID-kaart',
        message: 'Gelieve opnieuw te proberen om de ID-kaart in te lezen',
      },
      expired: {
        title: 'Kaart vervallen',
        message: 'De gebruikte kaart is vervallen',
      },
      powerOnFailed: {
        title: 'Opstarten kaartlezer mislukt',
        message: 'Probeer de kaartlezer opnieuw op te starten.',
      },
      unknownError: {
        title: 'Onbekende fout bij het lezen van de kaart',
        message: 'Steek de kaart opnieuw in en probeer het nog eens.',
      },
      pictureFailed: {
        title: 'Foto niet gelezen',
        message: 'De foto op de kaart kon niet gelezen worden. Steek de kaart opnieuw in en probeer het nog eens.',
      },
      notInitialized: {
        title: 'Kaartlezer niet klaar',
        message: 'Sluit de app, open ze opnieuw en probeer het nog eens.',
      },
      certificateEncodingException: {
        title: 'Certificaat op de kaart niet leesbaar',
        message: 'Steek de kaart opnieuw in en probeer het nog eens.',
      },
    },
    ehealthApi: {
      registerConsent: {
        message: 'Registreren van de geïnformeerde toestemming is mislukt. Probeer het later nog eens.',
      },
      getConsent: {
        message: 'Ophalen van de geïnformeerde toestemming is mislukt. Probeer het later nog eens.',
      },
      revokeInformedConsent: {
        message: 'Intrekken van de geïnformeerde toestemming is mislukt. Probeer het later nog eens.',
      },
      revokeTherapeuticLink: {
        message: 'Intrekken van de eHealth therapeutische relatie is mislukt. Probeer het later nog eens.',
      },
      geteHealthTherapeuticLink: {
        message: 'Ophalen van de eHealth therapeutische relatie is mislukt. Probeer het later nog eens.',
      },
      registerHubsTherapeuticLink: {
        message: 'Registreren van de therapeutische relatie met de hubs is mislukt. Probeer het later nog eens.',
      },
      getHubsTherapeuticLink: {
        message: 'Ophalen van de therapeutische relatie met de hubs is mislukt. Probeer het later nog eens.',
      },
      registerTherapeuticLink: {
        message: 'De registratie van de eHealth therapeutische relatie heeft gefaald. Probeer later opnieuw.',
      },
    },
    colleagueApi: {
      getColleagues: {
        message: "Ophalen van collega's mislukt. Probeer het later opnieuw.",
      },
      getColleaguesWorking: {
        message: "Ophalen van werkende collega's mislukt. Probeer het later opnieuw.",
      },
      getColleague: {
        message: 'Ophalen van collega mislukt. Probeer het later opnieuw.',
      },
      daypartsOfColleague: {
        message: 'Ophalen van dagdelen van collega mislukt. Probeer het later opnieuw.',
      },
    },
    contactPersonApi: {
      getRelatedPersons: {
        message: 'Ophalen van privécontacten mislukt. Probeer het later opnieuw.',
      },
      getCareTeamMembers: {
        message: 'Ophalen van leden van het zorgteam mislukt. Probeer het later opnieuw.',
      },
      createContact: {
        message: 'Aanmaken van contactpersoon mislukt. Probeer het later opnieuw.',
      },
      updateContact: {
        message: 'Aanpassen van contactpersoon mislukt. Probeer het later opnieuw.',
      },
    },
    journalApi: {
      getJournal: {
        message: 'Ophalen van journaal mislukt. Probeer het later opnieuw.',
      },
    },
    locationsApi: {
      getLocationsForPatient: {
        message: 'Ophalen van locaties van de patiënt mislukt. Probeer het later opnieuw.',
      },
    },
    observationApi: {
      createWoundEvaluation: {
        message: 'Aanmaken van wondbeoordeling is mislukt. Probeer het later opnieuw.',
      },
      getVitalParameterOverview: {
        message: 'Ophalen van parameters van de patiënt is mislukt. Probeer het later opnieuw.',
      },
      getVitalParametersOfVisit: {
        message: 'Ophalen van parameters van het bezoek is mislukt. Probeer het later opnieuw.',
      },
      getVitalParameterDetail: {
        message: 'Ophalen van details van de parameter is mislukt. Probeer het later opnieuw.',
      },
      updateVitalParameter: {
        message: 'Aanpassen van parameter is mislukt. Probeer het later opnieuw.',
      },
      deleteVitalParameter: {
        message: 'Verwijderen van parameter is mislukt. Probeer het later opnieuw.',
      },
    },
    patientApi: {
      findPatientBySsin: {
        message: 'Ophalen van patiënt op basis van INSZ is mislukt. Probeer het later opnieuw.',
      },
      getPatient: {
        message: 'Ophalen van patiëntgegevens is mislukt. Probeer het later opnieuw.',
      },
      createPatient: {
        message: 'Aanmaken van patiënt is mislukt. Probeer het later opnieuw.',
      },
      uploadPhoto: {
        message: 'Uploaden van foto van de patiënt is mislukt. Probeer het later opnieuw.',
      },
      updatePatient: {
        message: 'Aanpassen van patiënt is mislukt. Probeer het later opnieuw.',
      },
      searchPatient: {
        message: 'Zoeken van patiënten is mislukt. Probeer het later opnieuw.',
      },
      suggestions: {
        message: 'Ophalen van mogelijke suggesties is mislukt. U kan gewoon verder werken.',
      },
    },
    prescriptionsApi: {
      getInterventionRequests: {
        message: 'Ophalen van voorschriften mislukt. Probeer het later opnieuw.',
      },
    },
    carePlanApi: {
      getCarePlanOverview: {
        message: 'Ophalen van zorgplan is mislukt. Probeer het later opnieuw.',
      },
      getCarePlanDetail: {
        message: 'Ophalen van details van het zorgplan is mislukt. Probeer het later opnieuw.',
      },
      updateCarePlan: {
        message: 'Aanpassen van zorgplan is mislukt. Probeer het later opnieuw.',
      },
      treatmentGone: {
        message: 'Deze behandeling werd intussen gewijzigd of verwijderd. Open het zorgplan opnieuw.',
      },
      createWoundCareFile: {
        message: 'Aanmaken van wondzorgdossier is mislukt. Probeer het later opnieuw.',
      },
      updateWoundCareFile: {
        message: 'Aanpassen van wondzorgdossier is mislukt. Probeer het later opnieuw.',
      },
    },
    visitApi: {
      getVisit: {
        message: 'Ophalen van bezoek is mislukt. Probeer het later opnieuw.',
      },
      getInterventionsForPatient: {
        message: 'Ophalen van interventies is mislukt. Probeer het later opnieuw.',
      },
      createVisit: {
        message: 'Aanmaken van bezoek is mislukt. Probeer het later opnieuw.',
      },
      updateVisit: {
        message: 'Aanpassen van bezoek is mislukt. Probeer het later opnieuw.',
      },
      deleteVisit: {
        message: 'Verwijderen van bezoek is mislukt. Probeer het later opnieuw.',
      },
      cancelVisit: {
        message: 'Annuleren van bezoek is mislukt. Probeer het later opnieuw.',
      },
      resetVisit: {
        message: 'Wijzigingen ongedaan maken van bezoek is mislukt. Probeer het later opnieuw.',
      },
      getVisits: {
        message: 'Ophalen van bezoeken is mislukt. Probeer het later opnieuw.',
      },
      transferVisits: {
        message: 'Doorgeven van de bezoeken is mislukt. Probeer het later opnieuw',
      },
      getDayparts: {
        message: 'Ophalen van dagdelen is mislukt. Probeer het later opnieuw.',
      },
      uploadDocuments: {
        message: 'Uploaden van documenten is mislukt. Probeer het later opnieuw.',
      },
      uploadDocument: {
        message: 'Uploaden van document is mislukt.',
      },
      mergeVisits: {
        message: 'Het samenvoegen van bezoeken is mislukt.',
      },
      updateVisitDocument: {
        message: 'Kan document niet uploaden. Probeer het later nogmaals.',
      },
      executionDateTimeRequired: {
        title: 'Aanpassen bezoek mislukt',
        message: 'ExecutionDateTime is een verplicht veld',
      },
    },
    questionnaireApi: {
      getAnamnesis: {
        message: 'Ophalen van laatste anamnese is mislukt. Probeer het later opnieuw.',
      },
      createAnamnesis: {
        message: 'Aanmaken van anamnese is mislukt. Probeer het later opnieuw.',
      },
      getNorton: {
        message: 'Ophalen van laatste Norton is mislukt. Probeer het later opnieuw.',
      },
      createNorton: {
        message: 'Aanmaken van Norton is mislukt. Probeer het later opnieuw.',
      },
      getPainad: {
        message: 'Ophalen van laatste PAINAD is mislukt. Probeer het later opnieuw.',
      },
      createPainad: {
        message: 'Aanmaken van PAINAD is mislukt. Probeer het later opnieuw.',
      },
    },
    katzApi: {
      createKatz: {
        message: 'Aanmaken van KATZ is mislukt. Probeer het later opnieuw.',
      },
      updateKatz: {
        message: 'Aanpassen van KATZ is mislukt. Probeer het later opnieuw.',
      },
      updateIncontinence: {
        message: 'Aanpassen van incontinentie is mislukt. Probeer het later opnieuw.',
      },
      katzOverview: {
        message: 'Ophalen van KATZ-overzicht is mislukt. Probeer het later opnieuw.',
      },
    },
    patientRecordApi: {
      getAttentionPoints: {
        message: 'Ophalen van aandachtspunten is mislukt. Probeer het later opnieuw.',
      },
      createAttentionPoints: {
        message: 'Aanmaken van aandachtspunten is mislukt. Probeer het later opnieuw.',
      },
    },
    conditionApi: {
      deleteNurseCondition: {
        linkedToGoal: {
          title: 'Deze actie is niet toegestaan',
          message: 'Minstens één doel is gekoppeld aan dit probleem.',
        },
      },
    },
    goalApi: {
      deleteNurseGoal: {
        undeleteable: {
          title: 'Deze actie is niet toegestaan',
          message: 'Minstens één resultaat is gekoppeld aan deze doelstelling.',
        },
      },
    },
    documentApi: {
      woundPhoto: {
        add: {
          message: 'Toevoegen van wondfoto is mislukt. Probeer het later opnieuw.',
        },
        delete: {
          message: 'Verwijderen van wondfoto is mislukt. Probeer het later opnieuw.',
        },
      },
      getDocuments: {
        message: 'Ophalen van documenten is mislukt. Probeer het later opnieuw.',
      },
      delete: {
        message: 'Verwijderen van document is mislukt. Probeer het later opnieuw.',
      },
      generateWoundCareReport: {
        title: 'Wondzorgverslag',
        message: 'Er ging iets mis met het aanmaken van het wondzorgverslag.',
      },
    },
    patientNoteApi: {
      get: {
        message: 'Ophalen van notities van de patiënt is mislukt. Probeer het later opnieuw.',
      },
      create: {
        message: 'Aanmaken van notitie is mislukt. Probeer het later opnieuw.',
      },
      update: {
        message: 'Aanpassen van notitie is mislukt. Probeer het later opnieuw.',
      },
      delete: {
        message: 'Verwijderen van notitie is mislukt. Probeer het later opnieuw.',
      },
    },
    handoverApi: {
      handover: {
        message: 'Er ging iets mis bij het aanmaken van de overdracht.',
      },
    },
    hubDocumentApi: {
      publishToHub: {
        message: 'Publiceren op de hub is mislukt.',
      },
    },
    allergyIntolerance: {
      getOverviewFailed: {
        message: 'Allergie Intolerantie ophalen mislukt. Probeer het later opnieuw.',
      },
    },
    configApi: {
      failed: {
        message: 'Het ophalen van de configuratie is mislukt. Gelieve later opnieuw te proberen.',
      },
    },
    referenceDataApi: {
      failed: {
        message: 'Ophalen van sjablonen mislukt. Probeer het later opnieuw.',
      },
    },
    prescriptionProposalForm: {
      error: {
        message: 'Het voorschriftvoorstel kon niet aangemaakt worden.',
      },
    },
  },
};
