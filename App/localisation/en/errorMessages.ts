/*
 * Supplies the English wording for the app's error, warning and status notices as one nested
 * object of plain strings, with no logic of its own. General notices sit directly under the inner
 * key, while those for the card reader, the ID scanner and the separate API areas are grouped one
 * or more levels deeper. A text is found by its key path, so the keys are the contract with
 * whatever looks them up and the wording can change freely. The service desk number is the one
 * value taken from elsewhere; it is put into the storedStateLocked text once, when the module is
 * evaluated.
 */
import { SERVICE_DESK_PHONE_NUMBER } from '#/localisation/serviceDesk';

/**
 * The inner key repeats the constant's name, so a full path reads
 * errorMessages.errorMessages.documentApi.woundPhoto.add.message, which gives 'Add wound photo
 * failed. Try again later.' Depth varies, and many entries, such as bloodPressureRequired, have a
 * message but no title, so a reader of title must cope with undefined. {{excess}} and {{name}} sit
 * in ordinary quotes and stay literal here; they must be replaced before display, so keep their
 * spelling when rewording. Limits such as 6 documents or 9,4 MB are only text: editing them
 * changes no check. The key defaultError also exists under eidReaderErrors with a different
 * message, so the parent key matters.
 */
export const errorMessages = {
  errorMessages: {
    defaultError: {
      title: 'Something went wrong',
      message: 'Please try again',
    },
    unexpectedError: {
      title: 'Something unexpected went wrong',
      message: 'Please try again later',
    },
    storedStateIncomplete: {
      title: 'Data incomplete',
      message:
        'Some of the data on this device could not be read. The rest has been kept. Check whether your latest changes are still there.',
    },
    storedStateSetAside: {
      title: 'Stored data unreadable',
      message:
        "The data on this device could not be read. It has been set aside and the app starts anew. If you had changes that weren't sent yet, contact the helpdesk.",
    },
    storedStateLocked: {
      title: 'Secure storage unavailable',
      message: `Your device doesn't release the app's data yet. Nothing is lost. If its storage is full, free up some space, then try again. If that doesn't help, restart your device or call the helpdesk on ${SERVICE_DESK_PHONE_NUMBER}.`,
    },
    openInAnotherTab: {
      title: 'Visitra is open in another tab',
      message: 'Close that one to continue here.',
    },
    severeError: {
      title: 'An error has occurred',
      message: 'Please try again later',
    },
    offlineWarningAlert: {
      title: 'Function not available offline',
      message: 'Please go online to continue',
    },
    changesWaiting: {
      title: 'Not possible yet',
      message: 'Your changes are still being sent. You can go on working meanwhile.',
    },
    dayLoading: {
      title: 'Not possible yet',
      message: "Today's data is still being loaded. You can go on working meanwhile.",
    },
    changeNotStored: {
      title: 'Not sent yet',
      message: "This device's storage is full. Keep the app open until the change has been sent, or it will be lost.",
    },
    photoNotStored: {
      title: 'Photo not sent yet',
      message: "This device's storage is full. Keep the app open until the photo has been sent, or it will be lost.",
    },
    noReaderOrCardPresent: {
      title: 'No reader or card present',
      message: 'Please connect a reader and insert a card and try again.',
    },
    bloodPressureRequired: {
      message: 'Please fill in both the systolic and the diastolic blood pressure values.',
    },
    actionDisabled: {
      title: 'Action not allowed',
      message: 'This action is not allowed at the moment',
    },
    documentSize: {
      message: 'The size of the documents can not be larger than 9,4 MB.',
    },
    tooManyDocuments: {
      message: 'A maximum of 6 documents can be added to a visit.',
    },
    outOfSyncError: {
      title: 'Out of sync error',
      message: 'The data you want to update has already been modified',
    },
    outcomeUnknown: {
      message: 'There was no answer. It may have succeeded all the same: try again before you change anything.',
    },
    changedMeanwhile: {
      message: 'Somebody else has changed this meanwhile. Check it and try again.',
    },
    deletedMeanwhile: {
      message: 'Somebody else has deleted this meanwhile. Your change is not saved.',
    },
    syncError: {
      title: 'Sync failed',
      message: 'Sync partially failed. However, you can keep on working.',
    },
    changeRefused: {
      title: 'Change refused by the server',
      message: "Tap here to see what you entered. It is also in the menu, under 'Offline Data'.",
    },
    visitRefused: {
      title: 'Visit not saved yet',
      message: 'Tap here to choose whether to keep what you entered.',
    },
    recordDeleted: {
      title: 'Deleted by someone else in the meantime',
      message: "Tap here to see what you entered. It is also in the menu, under 'Offline Data'.",
    },
    visitCancelled: {
      title: 'Visit cancelled by someone else in the meantime',
      message: "Tap here to see what you entered. It is also in the menu, under 'Offline Data'.",
    },
    changeSent: {
      title: 'Too late to undo',
      message: 'The change has already been sent.',
    },
    manualSyncError: {
      title: "The sync can't be performed right now",
      message: 'The outgoing queue needs to be empty first',
    },
    notesTooLong: {
      title: 'Not saved yet',
      message:
        'Together with what a colleague wrote here, the text is {{excess}} characters too long. Please shorten it.',
    },
    storedParameterEmptied: {
      title: 'Value already saved',
      message: 'This value is already saved. You can delete it in the overview of the parameter.',
    },
    storedWoundValueEmptied: {
      title: 'Value already saved',
      message: 'This value is already saved and cannot be emptied. It has been put back.',
    },
    addParameterNotOnVisit: {
      message: 'Parameters can only be added on a visit.',
    },
    screenshotForbidden: {
      title: 'Screenshot forbidden',
      message:
        'It is forbidden to take screenshots in the app because of privacy. We insist on immediately deleting the screenshot!',
    },
    recordingForbidden: {
      title: 'Screen recording forbidden',
      message:
        'It is forbidden to record screens in the app because of privacy. We insist on immediately deleting the recording!',
    },
    updatePatientAddressError: {
      message: 'Update address of patient failed. Please try manually.',
    },
    uploadPhotoError: {
      title: 'Upload photo',
      message: 'Something went wrong when uploading your photo. Please try again later.',
    },
    downloadPhotoError: {
      title: 'Error downloading photo',
      message: 'Something went wrong downloading the photo.',
    },
    falseEidError: {
      message: 'The read ID does not match this patient.',
      cardOf: 'This card belongs to {{name}}.',
    },
    ownEidError: {
      title: 'Your own card is in the reader',
      message: "Insert the patient's card.",
    },
    readEidFutureError: {
      message: 'You can not read an eID for a visit in the future.',
    },
    eidCertificatesError: {
      message: 'Fetching necessary certificates failed. Try again please.',
    },
    loginFailed: {
      title: 'Login failed',
      message: "The server can't be reached or has a problem. Check your connection and try again later.",
    },
    nurseNotStored: {
      title: 'Login failed',
      message: "This device can't store anything any more. Free up some space and log in again.",
    },
    eidLoginFailed: {
      title: 'Login with eID failed',
      message: 'Please contact your supervisor',
    },
    noSsin: {
      title: 'The visit can not be executed for this patient.',
      message: 'Please provide a SSIN:',
    },
    invalidSsin: {
      title: 'Invalid NISS',
      message: 'Please provide a valid NISS',
    },
    invalidCardnumber: {
      title: 'Invalid cardnumber',
      message: 'Please provide a valid cardnumber',
    },
    eidPictureError: {
      title: 'Read photo from eID failed',
      message: 'The eID picture could not be read, you can continue without the picture',
    },
    wrongIdentityValidation: {
      title: 'Visit could not be executed',
      message: "Read eID does not match the patient. Please read the patient's eID.",
    },
    noCameraPermission: {
      title: 'Permission needed',
      message: 'Please allow camera usage if you want to use this functionality',
    },
    noStoragePermission: {
      title: 'Permission needed',
      message: 'Please allow storage usage if you want to use this functionality',
    },
    noLocationPermission: {
      title: 'Permission needed',
      message: 'Please allow location access if you want to use this functionality',
    },
    noBluetoothPermission: {
      title: 'Permission needed',
      message: 'Please allow bluetooth usage if you want to use this functionality',
    },
    getUserError: {
      message: 'Something went wrong while fetching the user profile. Please try again later.',
    },
    invalidQuestionnaireError: {
      title: 'Wrong input',
      message: 'Please fill in all the mandatory fields',
    },
    navigationLinkError: {
      title: 'The navigation could not be opened',
      message: 'Something went wrong to open the navigation to this address.',
    },
    openFileError: {
      title: 'Error opening file',
      message: 'No suitable app could be found to open this document.',
    },
    idScannerErrors: {
      invalidValue: {
        title: 'Invalid value scanned',
        message: 'The scanned value is not valid for the chosen type of document.',
      },
      noValueFound: {
        title: 'No value found',
        message: 'Could not find a scanned value, try again please.',
      },
    },
    eidReaderErrors: {
      defaultError: {
        title: 'Something went wrong',
        message: 'Please use a valid ID for the patient',
      },
      cardNotSupported: {
        title: 'Card not supported',
        message: 'Please insert valid eID and in the correct orientation',
      },
      noCard: {
        title: 'No card inserted',
        message: 'Please insert an eID',
      },
      readerNotFound: {
        title: 'Reader not found',
        message: 'Please attach reader',
      },
      readerNotSupported: {
        title: 'Reader not supported',
        message: 'Your reader is not supported by eID-SDK',
      },
      bluetoothDisabled: {
        title: 'Bluetooth disabled',
        message: "Enable bluetooth so 'Visitra' can connect with accessories. Tap this message to enable bluetooth.",
      },
      dataEmpty: {
        title: 'Reading data from eID went wrong',
        message: 'Please try reading the eID again',
      },
      expired: {
        title: 'Card expired',
        message: 'The used eID card is expired',
      },
      powerOnFailed: {
        title: 'Power on failed',
        message: 'Please try turning the reader on and off again.',
      },
      unknownError: {
        title: 'Unknown error while reading the card',
        message: 'Insert the card again and retry.',
      },
      pictureFailed: {
        title: 'Photo not read',
        message: 'The photo on the card could not be read. Insert the card again and retry.',
      },
      notInitialized: {
        title: 'Reader not ready',
        message: 'Close the app, open it again and retry.',
      },
      certificateEncodingException: {
        title: 'Certificate on the card not readable',
        message: 'Insert the card again and retry.',
      },
    },
    ehealthApi: {
      registerConsent: {
        message: 'Register consent failed. Try again later.',
      },
      getConsent: {
        message: 'Fetching consent failed. Try again later.',
      },
      revokeInformedConsent: {
        message: 'Revoke informed consent failed. Try again later.',
      },
      revokeTherapeuticLink: {
        message: 'Revoke eHealth therapeutic relation failed. Try again later.',
      },
      geteHealthTherapeuticLink: {
        message: 'Fetching eHealth therapeutic relation failed. Try again later.',
      },
      registerHubsTherapeuticLink: {
        message: 'Register Hub therapeutic relation failed. Try again later.',
      },
      getHubsTherapeuticLink: {
        message: 'Fetching hubs therapeutic relation failed. Try again later.',
      },
      registerTherapeuticLink: {
        message: 'Register eHealth therapeutic relation failed. Try again later.',
      },
    },
    colleagueApi: {
      getColleagues: {
        message: 'Fetch colleagues failed. Try again later.',
      },
      getColleaguesWorking: {
        message: 'Fetch working colleagues failed. Try again later.',
      },
      getColleague: {
        message: 'Fetch colleague failed. Try again later.',
      },
      daypartsOfColleague: {
        message: 'Fetch dayparts of colleague failed. Try again later.',
      },
    },
    contactPersonApi: {
      getRelatedPersons: {
        message: 'Fetch private contacts failed. Try again later.',
      },
      getCareTeamMembers: {
        message: 'Fetch careteam members failed. Try again later.',
      },
      createContact: {
        message: 'Create contact person failed. Try again later.',
      },
      updateContact: {
        message: 'Update contact person failed. Try again later.',
      },
    },
    journalApi: {
      getJournal: {
        message: 'Fetching journal failed. Try again later.',
      },
    },
    locationsApi: {
      getLocationsForPatient: {
        message: 'Fetching patient locations failed. Try again later.',
      },
    },
    observationApi: {
      createWoundEvaluation: {
        message: 'Creating wound evaluation failed. Try again later.',
      },
      getVitalParameterOverview: {
        message: 'Fetching vital signs of patient failed. Try again later.',
      },
      getVitalParametersOfVisit: {
        message: 'Fetching vital signs of visit failed. Try again later.',
      },
      getVitalParameterDetail: {
        message: 'Fetching details of vital sign failed. Try again later.',
      },
      updateVitalParameter: {
        message: 'Updating vital sign has failed. Try again later.',
      },
      deleteVitalParameter: {
        message: 'Deleting vital sign has failed. Try again later.',
      },
    },
    patientApi: {
      findPatientBySsin: {
        message: 'Fetch patient by NISS failed. Try again later.',
      },
      getPatient: {
        message: 'Fetch patient failed. Try again later.',
      },
      createPatient: {
        message: 'Create patient failed. Try again later.',
      },
      uploadPhoto: {
        message: 'Upload photo for patient failed. Try again later.',
      },
      updatePatient: {
        message: 'Update patient failed. Try again later.',
      },
      searchPatient: {
        message: 'Search patients failed. Try again later.',
      },
      suggestions: {
        message: 'Something went wrong while trying to get suggested patients.',
      },
    },
    prescriptionsApi: {
      getInterventionRequests: {
        message: 'Fetch prescriptions failed. Try again later.',
      },
    },
    carePlanApi: {
      getCarePlanOverview: {
        message: 'Fetch careplan failed. Try again later.',
      },
      getCarePlanDetail: {
        message: 'Fetch careplan details failed. Try again later.',
      },
      updateCarePlan: {
        message: 'Updating the care plan failed. Try again later.',
      },
      treatmentGone: {
        message: 'This treatment has been changed or deleted meanwhile. Open the care plan again.',
      },
      createWoundCareFile: {
        message: 'Creating woundcare file failed. Try again later.',
      },
      updateWoundCareFile: {
        message: 'Update woundcare file failed. Try again later.',
      },
    },
    visitApi: {
      getVisit: {
        message: 'Fetch visit failed. Try again later.',
      },
      getInterventionsForPatient: {
        message: 'Fetch interventions failed. Try again later.',
      },
      createVisit: {
        message: 'Create visit failed. Try again later.',
      },
      updateVisit: {
        message: 'Update visit failed. Try again later.',
      },
      deleteVisit: {
        message: 'Delete visit failed. Try again later.',
      },
      cancelVisit: {
        message: 'Cancel visit failed. Try again later.',
      },
      resetVisit: {
        message: 'Resetting visit failed. Try again later.',
      },
      getVisits: {
        message: 'Fetch visits failed. Try again later.',
      },
      transferVisits: {
        message: 'Transfer visits failed.',
      },
      getDayparts: {
        message: 'Fetch dayparts failed. Try again later.',
      },
      uploadDocuments: {
        message: 'Upload documents failed. Try again later.',
      },
      uploadDocument: {
        message: 'Upload document failed.',
      },
      mergeVisits: {
        message: 'Merge visits failed.',
      },
      updateVisitDocument: {
        message: 'Could not upload document. Try again later.',
      },
      executionDateTimeRequired: {
        title: 'Editing visit failed',
        message: 'ExecutionDateTime is required',
      },
    },
    questionnaireApi: {
      getAnamnesis: {
        message: 'Get latest anamnesis failed.',
      },
      createAnamnesis: {
        message: 'Create anamnesis failed. Try again later',
      },
      getNorton: {
        message: 'Get latest norton failed.',
      },
      createNorton: {
        message: 'Create norton failed.',
      },
      getPainad: {
        message: 'Get latest painad failed.',
      },
      createPainad: {
        message: 'Create painad failed.',
      },
    },
    katzApi: {
      createKatz: {
        message: 'Create KATZ failed. Try again later.',
      },
      updateKatz: {
        message: 'Update KATZ failed. Try again later.',
      },
      updateIncontinence: {
        message: 'Create incontinence failed. Try again later.',
      },
      katzOverview: {
        message: 'Fetch KATZ overview failed. Try again later.',
      },
    },
    patientRecordApi: {
      getAttentionPoints: {
        message: 'Fetch attention points failed. Try again later',
      },
      createAttentionPoints: {
        message: 'Creating attention points failed. Try again later',
      },
    },
    conditionApi: {
      deleteNurseCondition: {
        linkedToGoal: {
          title: 'This action is not allowed',
          message: 'There is at least one goal linked to this problem.',
        },
      },
    },
    goalApi: {
      deleteNurseGoal: {
        undeleteable: {
          title: 'This action is not allowed',
          message: 'There is at least one result linked to this goal.',
        },
      },
    },
    documentApi: {
      woundPhoto: {
        add: {
          message: 'Add wound photo failed. Try again later.',
        },
        delete: {
          message: 'Delete wound photo failed. Try again later.',
        },
      },
      getDocuments: {
        message: 'Fetch documents failed.',
      },
      delete: {
        message: 'Delete document failed.',
      },
      generateWoundCareReport: {
        title: 'Wound Care Report',
        message: 'Something went wrong while attempting to generate the wound care report.',
      },
    },
    patientNoteApi: {
      get: {
        message: 'Get patient notes failed.',
      },
      create: {
        message: 'Add patient note failed.',
      },
      update: {
        message: 'Update patient note failed.',
      },
      delete: {
        message: 'Delete patient note failed.',
      },
    },
    handoverApi: {
      handover: {
        message: 'Something went wrong while creating the handover.',
      },
    },
    hubDocumentApi: {
      publishToHub: {
        message: 'Publish to hub failed.',
      },
    },
    allergyIntolerance: {
      getOverviewFailed: {
        message: 'Fetch allergyIntolerance failed. Try again later.',
      },
    },
    configApi: {
      failed: {
        message: 'Fetch config failed. Try again later.',
      },
    },
    referenceDataApi: {
      failed: {
        message: 'Fetch templates failed, Try again later.',
      },
    },
    prescriptionProposalForm: {
      error: {
        message: 'Prescription proposal could not be created',
      },
    },
  },
};
