/**
 * Holds plain data about the tenant, the client versions and the banners. The basic values stand
 * apart from the further features and banners, so that these can be left out: the test expects
 * 'visitra.reminder' only when `BackEnd` is started with `features`. The warning banner takes its
 * tenant from `TENANT.tenantName`, so a new name carries over. `TENANT` is one object for whoever
 * imports it, so changing its flags calls for a copy, as the test makes.
 */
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

/**
 * The parts count as numbers: 2.15.0 is later than 2.9.0, although it would sort before it as
 * text.
 */
export const CLIENT_VERSION = { minVersion: '2.0.0', targetVersion: '2.15.0' };

/** The app shows the Dutch text to whoever reads English. */
export const BANNERS = [
  {
    id: 'seed-info',
    type: 'INFO',
    message: {
      nl: 'Oefenomgeving: alle patiënten zijn verzonnen. All patients are invented.',
      fr: "Ceci est un environnement d'exercice : tous les patients sont fictifs.",
    },
  },
];

/** One of each other kind, which would cover much of a newcomer's screen. */
export const FURTHER_BANNERS = [
  {
    id: 'seed-success',
    type: 'SUCCESS',
    message: {
      nl: 'Het onderhoud van vannacht is afgerond. The maintenance is finished.',
      fr: 'La maintenance de cette nuit est terminée.',
    },
  },
  {
    id: 'seed-warning',
    type: 'WARNING',
    message: {
      nl: 'Zondag van 2 tot 4 uur niet bereikbaar. Not available on Sunday from 2 to 4.',
      fr: 'Dimanche, Visitra sera inaccessible entre 2 et 4 heures.',
    },
    tenants: [TENANT.tenantName],
  },
  {
    id: 'seed-danger',
    type: 'DANGER',
    message: {
      nl: 'Voorbeeld van een storingsmelding, die blijft staan. Example of a failure notice, which stays.',
      fr: "Exemple d'un avis de panne, qui ne peut pas être fermé.",
    },
    permanent: true,
  },
];
