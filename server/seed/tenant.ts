export const TENANT: { tenantName: string; operationMode: string; featureFlags: string[] } = {
  tenantName: 'Thuisverpleging Wilgenhof',
  operationMode: 'OPERATIONAL',
  featureFlags: ['nurse.ui.screenshots_allowed', 'visitra.selectVisitNewValidationFlow'],
};

/** Optional features, which most tenants don't have. */
export const FURTHER_FEATURES: readonly string[] = [
  'visitra.reminder',
  'visitra.handoverSummary',
  'visitra.medicationScheme',
  'visitra.prescriptionProposal',
  'nurse.enableCareAssistant',
];

export const CLIENT_VERSION = { minVersion: '2.0.0', targetVersion: '2.15.0' };

export const BANNERS = [
  {
    id: 'seed-info',
    type: 'INFO',
    message: {
      nl: 'Dit is een oefenomgeving: alle patiënten zijn verzonnen.',
      fr: "Ceci est un environnement d'exercice : tous les patients sont fictifs.",
    },
  },
];

/** One of each other kind, which would cover much of a newcomer's screen. */
export const FURTHER_BANNERS = [
  {
    id: 'seed-success',
    type: 'SUCCESS',
    message: { nl: 'Het onderhoud van vannacht is afgerond.', fr: 'La maintenance de cette nuit est terminée.' },
  },
  {
    id: 'seed-warning',
    type: 'WARNING',
    message: {
      nl: 'Zondag is Visitra tussen 2 en 4 uur niet bereikbaar.',
      fr: 'Dimanche, Visitra sera inaccessible entre 2 et 4 heures.',
    },
    tenants: [TENANT.tenantName],
  },
  {
    id: 'seed-danger',
    type: 'DANGER',
    message: {
      nl: 'Voorbeeld van een storingsmelding, die niet gesloten kan worden.',
      fr: "Exemple d'un avis de panne, qui ne peut pas être fermé.",
    },
    permanent: true,
  },
];
