/**
 * Holds Dutch wording for the patient, privacy, care plan, evaluation, prescription and document
 * screens as a nested object of strings, without any logic. Once merged into the `nl` tree, a text
 * is found by its path from the group name on, so `katzScreen.newKatz` gives "Nieuwe KATZ". The
 * Dutch tree also sets the types: `TranslationKey` is derived from it and the French tree must fit
 * it. Adding a key to that tree therefore requires a French text too, and removing one makes typed
 * `t` calls that use it fail to compile.
 */
export const careScreens = {
  patientDetailScreen: {
    remark: 'Opmerking',
    remarkPlaceholder: 'Voeg een opmerking toe',
    patientNote: 'Notitie',
    dateOfBirth: 'Geboortedatum',
    addressAndContactInfo: 'Adres en contactgegevens',
    careAddress: 'Zorgadres',
    phone: 'Telefoon',
    telephone: 'Telefoon',
    cellphone: 'Gsm',
    patientNotFound: 'Patiënt niet gevonden...',
    domicile: 'Domicilie',
    patientInfo: 'Patiëntgegevens',
    contactPerson: 'Contactpersoon',
    contactPersons: 'Contactpersonen',
    gmdHolder: 'GMD houder',
    forfait: 'Forfait',
    newVisit: 'Nieuw bezoek',
    notes: 'Opmerkingen',
    notesPlaceholder: 'Voeg opmerkingen over de patiënt toe',
  },
  contactPersonDetailScreen: {
    cellPhone: 'Gsm',
    phone: 'Telefoon',
    title: 'Contactpersoon',
  },
  contactsTabScreen: {
    private: 'Privé',
    careTeam: 'Zorgteam',
    noRelatedPersonsFound: 'Geen verwanten gevonden',
    noCareTeamMembersFound: 'Geen leden van het zorgteam gevonden',
  },
  privacy: {
    title: 'Privacy',
    revoke: 'Intrekken',
    ehealth: 'eHealth',
    hubs: 'Hubs',
    cardNumber: 'Kaartnummer of ISI+',
    reason: 'Reden',
    register: 'Registreer',
    informedConsent: {
      title: 'Geïnformeerde toestemming',
      registerConfirmation: {
        title: 'Geïnformeerde toestemming',
        line1: 'Let op!',
        line2:
          'Door te bevestigen registreert u dat de patiënt instemt met de elektronische uitwisseling van zijn gezondheidsgegevens.',
        line3: 'Licht de patiënt in over de gevolgen voordat u bevestigt.',
        line4: 'Gevolgen:',
        line5:
          'Gemachtigde zorgverleners die de patiënt behandelen, kunnen zijn gezondheidsgegevens elektronisch met elkaar uitwisselen. Een verwijzingsrepertorium houdt bij waar die gegevens bewaard worden. Dit gebeurt met respect voor de patiëntenrechten, de privacywetgeving en de medische deontologie.',
        approval: 'Ik heb de patiënt geïnformeerd over het aanmaken van zijn consent en de patiënt gaat akkoord.',
        submit: 'Registreer',
        cancel: 'Annuleren',
      },
      revokeConfirmation: {
        title: 'Geïnformeerde toestemming intrekken',
        line1: 'Let op!',
        line2:
          'Door te bevestigen trekt u de toestemming van de patiënt voor de elektronische uitwisseling van zijn gezondheidsgegevens in.',
        line3: 'Licht de patiënt in over de gevolgen voordat u bevestigt.',
        line4: 'Gevolgen:',
        line5:
          'Zorgverleners kunnen de gezondheidsgegevens van de patiënt niet meer elektronisch raadplegen of uitwisselen, ook niet als dat nuttig is voor zijn behandeling. De patiëntenrechten, de privacywetgeving en de medische deontologie blijven van toepassing.',
        approval: 'Ik heb de patiënt geïnformeerd over het intrekken van zijn consent en de patiënt gaat akkoord.',
        submit: 'Intrekken',
        cancel: 'Annuleren',
      },
    },
    therapeuticLink: {
      title: 'Therapeutische relatie',
      revokeConfirmation: {
        title: 'Therapeutische relatie intrekken',
        message: 'Bent u zeker dat u de therapeutische relatie wil intrekken?',
      },
      registerConfirmation: {
        title: 'Registreren therapeutische relatie',
        message: 'Weet u zeker dat u de TR wilt registreren?',
      },
    },
    therapeuticRelationConsent: {
      registerConfirmation: {
        title: 'Registreren therapeutische relatie',
        line1: 'Let op!',
        line2: 'Door te bevestigen registreert u een therapeutische relatie tussen u en de patiënt.',
        line3: 'Licht de patiënt in over de gevolgen voordat u bevestigt.',
        line4: 'Gevolgen:',
        line5:
          'U kunt de gezondheidsgegevens van de patiënt elektronisch raadplegen en uitwisselen met andere gemachtigde zorgverleners. Een verwijzingsrepertorium houdt bij waar die gegevens bewaard worden. Dit gebeurt met respect voor de patiëntenrechten, de privacywetgeving en de medische deontologie.',
        approval:
          'Ik heb de patiënt geïnformeerd over de registratie van zijn therapeutische relatie en de patiënt gaat akkoord.',
        submit: 'Registreer',
        cancel: 'Annuleren',
      },
      revokeConfirmation: {
        title: 'Therapeutische relatie intrekken',
        line1: 'Let op!',
        line2: 'Door te bevestigen trekt u de therapeutische relatie tussen u en de patiënt in.',
        line3: 'Licht de patiënt in over de gevolgen voordat u bevestigt.',
        line4: 'Gevolgen:',
        line5:
          'U kunt de gezondheidsgegevens van de patiënt niet meer elektronisch raadplegen of uitwisselen. De patiëntenrechten, de privacywetgeving en de medische deontologie blijven van toepassing.',
        approval:
          'Ik heb de patiënt geïnformeerd over het intrekken van zijn therapeutische relatie en de patiënt gaat akkoord.',
        submit: 'Intrekken',
        cancel: 'Annuleren',
      },
    },
    preconditions: {
      missingTherapeuticLink: 'Er bestaat geen therapeutische relatie met de patiënt.',
      missingHubConfig: 'Geen enkele HUB werd geconfigureerd voor deze gebruiker.',
    },
  },
  patientFile: {
    careFile: {
      title: 'Zorgdossier',
      anamnesis: 'Anamnese',
      carePlan: 'Zorgplan',
      journal: 'Journaal',
      parameters: 'Vitale parameters',
      allergy: 'Allergieën',
      careElements: {
        title: 'Zorgelementen',
        listEmpty: 'Geen zorgelementen',
        treatedInCooperation: 'Probleem in samenwerking behandeld',
        palliativeFile: 'Palliatief dossier',
        noDescription: 'Geen omschrijving gevonden',
      },
      evaluations: {
        title: 'Evaluaties',
        katz: 'KATZ-evaluatie',
      },
      medicationScheme: {
        title: 'Medicatieschema',
        download: 'Openen',
        emptyScheme: 'Geen medicatieschema beschikbaar',
      },
    },
    admin: {
      title: 'Administratie',
      prescriptions: 'Voorschriften',
      documents: 'Documenten',
      notes: {
        title: 'Notities',
        listEmpty: 'Geen notities',
        add: 'Notitie toevoegen',
        added: 'Bewaard in het zorgdossier.',
        edit: 'Notitie aanpassen',
        placeholder: 'Notitie',
        deleteWarning: {
          title: 'Notitie verwijderen',
          message: 'Bent u zeker dat u deze notitie wilt verwijderen?',
        },
      },
    },
  },
  anamnesisScreen: {
    title: 'Anamnese',
    gordon: 'Gordon',
    freeText: 'Vrije tekst',
    uploadDocument: 'Document opladen',
  },
  carePlanScreen: {
    noCarePlanFound: 'Geen zorgplan gevonden',
    woundcareInfo: {
      woundDate: 'Datum',
      woundLocation: 'Plaats van de wonde',
      woundOrigin: 'Oorzaak van de wonde',
      woundType: 'Type wonde',
      woundDescription: 'Omschrijving',
    },
    carePlanDetail: {
      problem: {
        title: 'Probleem',
        listEmpty: 'Geen problemen',
      },
      goal: {
        title: 'Doelstelling',
        listEmpty: 'Geen doelstellingen',
        placeholder: 'Selecteer een doelstelling',
      },
      otherGoal: {
        title: 'Andere doelstellingen',
        listEmpty: 'Geen andere doelstellingen',
      },
      result: {
        title: 'Resultaat',
        listEmpty: 'Geen resultaten',
      },
      treatments: {
        title: 'Behandelingen',
        listEmpty: 'Geen behandelingen',
      },
      fab: {
        disabledMessage: 'Het zorgplan is gearchiveerd en niet aanpasbaar.',
        noGoalMessage: 'Er is nog geen doelstelling geregistreerd.',
        addProblem: 'Voeg probleem toe',
        addGoal: 'Voeg doelstelling toe',
        addResult: 'Voeg resultaat toe',
        addTreatment: 'Voeg behandeling toe',
        createWoundCareReport: 'Maak wondzorgverslag',
      },
      prescriptions: {
        title: 'Voorschriften',
      },
      woundCare: {
        title: 'Wondzorg',
      },
      woundCareReport: {
        title: 'Wondzorgverslag',
        success: "Het 'Wondzorgverslag' werd succesvol aangemaakt. U kan dit verslag terugvinden bij de documenten.",
      },
      actions: {
        title: 'Acties zorgplan',
        addProblem: 'Voeg probleem toe',
        addGoal: 'Voeg doelstelling toe',
        addResult: 'Voeg resultaat toe',
        addTreatment: 'Voeg behandeling toe',
        createWoundCareReport: 'Maak wondzorgverslag',
        createReferenceNurseVisitReport: 'Maak verslag bezoek referentievpk',
      },
      referenceNurseVisitReport: {
        title: 'Verslag bezoek referentievpk',
        success:
          "Het 'Verslag bezoek referentievpk' werd succesvol aangemaakt. U kan dit verslag terugvinden bij de documenten.",
      },
    },
  },
  patientRecord: {
    clinicalState: 'Klinische status',
    treatedInCooperation: 'Probleem in samenwerking behandeld',
    anamnese: {
      title: 'Anamnese',
      listEmpty: 'Geen anamnese beschikbaar',
    },
    antecedents: {
      title: 'Antecedenten',
      listEmpty: 'Geen antecedenten',
    },
    attentionPoints: {
      title: 'Aandachtspunten',
      listEmpty: 'Geen aandachtspunten',
    },
    meetings: {
      title: 'Overlegmomenten',
      listEmpty: 'Geen overlegmomenten',
      present: 'Aanwezig',
    },
  },
  woundCareFileScreen: {
    title: 'Wondzorgdossier',
    description: {
      title: 'Omschrijving',
    },
    evaluation: {
      title: 'Evaluatie',
      listEmpty: 'Geen evaluaties beschikbaar',
    },
  },
  questionnaireForm: {
    listEmpty: 'Er is geen vragenlijst om in te vullen',
  },
  nortonScreen: {
    title: 'Norton',
    listEmpty: 'Geen evaluaties beschikbaar',
  },
  painadScreen: {
    title: 'PAINAD',
    listEmpty: 'Geen evaluaties beschikbaar',
  },
  katzScreen: {
    katz: 'KATZ',
    newKatz: 'Nieuwe KATZ',
    seriousIncontinence: 'Urine-incontinentie',
    noKatzFound: 'Geen KATZ-evaluatie gevonden',
  },
  journalOverviewScreen: {
    title: 'Journaal',
    endOfJournalUntil: 'Einde van het journaal tot',
    interventions: 'Interventies',
    file: 'Dossier',
    listEmpty: 'Geen gegevens beschikbaar',
    cancellationReason: 'Reden van annulatie',
    medicalCondition: 'Medische diagnose',
    endOfJournal: '- Einde van het journaal -',
    nurseCondition: 'Verpleegkundige diagnose',
    condition: 'Diagnose',
    noExecutedInterventions: 'Er werden geen interventies uitgevoerd',
    executedInterventions: 'Uitgevoerde interventies',
    notExecutedInterventions: 'Niet uitgevoerde interventies',
  },
  vitalParameters: {
    bloodPressure: 'Bloeddruk',
  },
  vitalParametersOverviewScreen: {
    title: 'Vitale parameters',
    emptyList: 'Er werden nog geen parameters ingegeven voor deze patiënt',
    savedWithVisit: 'Ze worden samen met het bezoek bewaard.',
  },
  bristolListScreen: {
    headerTitle: 'Ontlasting uitzicht',
    headerSubtitle: 'Bristol stoelgangschaal',
  },
  vitalParametersDetailScreen: {
    graph: 'Grafiek',
    overview: 'Overzicht',
  },
  vitalParametersDetailFormScreen: {
    deleteWarningTitle: 'Parameter verwijderen',
    deleteWarningMessage: 'Bent u zeker dat u deze waarde wilt verwijderen?',
  },
  prescriptionsScreen: {
    activePrescriptions: 'Voorschriften',
    frequency: 'Frequentie',
    repeatEveryXTimes: 'Herhaal iedere {{periodUnit}}, {{amount}} maal per {{periodUnit_singular}}',
    repeatEveryXTimes_plural: 'Herhaal iedere {{period}} {{periodUnit}}, {{amount}} maal per {{periodUnit_singular}}',
    noFrequency: 'Geen frequentie opgegeven',
    afterXTimes: 'Na {{amount}} keer',
    starts: 'Begint',
    ends: 'Eindigt',
    prescriber: 'Voorschrijver',
    noPrescriberFound: 'Geen voorschrijver gevonden',
    noPrescriptionsFound: 'Geen voorschriften gevonden',
    proposedPrescriptions: 'Voorschriftvoorstellen',
  },
  uploadFileScreen: {
    title: 'Document opladen',
    note: 'Notitie',
    button: 'Document/foto opladen',
    selectIntervention: 'Selecteer interventie...',
    needsWoundCareFile: 'Er moet eerst een wondzorgdossier aangemaakt worden',
    noInterventionsForWoundCareWarning: 'Geen interventie beschikbaar voor wondzorg',
    woundExplanation: {
      line1:
        'Indien een wondzorginterventie met voorschrift geselecteerd werd, wordt de foto of het document gelinkt aan het wondzorgdossier indien het wondzorgdossier bestaat.',
      line2:
        'Wanneer er geen wondzorginterventie kan geselecteerd worden maar er moet wel een foto gemaakt worden van een wonde, dan kan u een foto nemen of selecteren zonder een interventie in te vullen. Nadien kan de foto of het document aan het wondzorgdossier gelinkt worden via Mireval Orvane > Patient > Documenten.',
      line3:
        'Wanneer de wondzorginterventie niet gelinkt is aan een voorschrift, dan kan de wondzorginterventie niet geselecteerd worden aangezien er nog geen wondzorgdossier bestaat. In dit geval hoeft u geen interventie te selecteren. U kan nog steeds de foto of het document linken via Mireval Orvane nadat het voorschrift en het bijhorende wondzorgdossier aangemaakt zijn.',
    },
  },
  allergyIntolerance: {
    source: 'Bron',
    description: 'Omschrijving',
    reaction: 'Reactie',
    category: 'Categorie',
    noReaction: 'Geen reactie',
    NoDescription: 'Geen omschrijving gevonden',
    NoSource: 'Geen bron gevonden',
  },
  allergyScreen: {
    title: 'Allergieën',
    noAllergiesFound: 'Geen allergieën gevonden',
  },
  source: {
    text: 'Bron door de auteur van het diagnosehandboek',
    info: 'Handboek verpleegkundige diagnoses, Nederlandstalige uitgave (reprinted with permission)',
  },
  documentOverviewScreen: {
    title: 'Documenten',
    description: 'Omschrijving',
    listEmpty: 'Geen documenten gevonden',
    endOfList: '- Einde van de documenten -',
    sendToHub: {
      button: 'Publiceren op hub',
      title: 'Publiceren op hub',
      message: 'Bent u zeker dat u dit document op de hub wilt publiceren?',
      confirmation: 'Publiceren',
      confirmButton: 'Publiceer document',
      success: 'Document met succes naar de hub gepubliceerd',
    },
    delete: {
      button: 'Verwijderen',
      confirmation: 'Bent u zeker dat u dit document wilt verwijderen?',
    },
    deleteDocument: {
      title: 'Verwijder document',
      message: 'Bent u zeker dat u dit document wilt verwijderen?',
      confirmButton: 'Verwijder document',
    },
  },
};
