/**
 * One table of models and operations feeds both the compile-time type `Right` and the runtime list
 * `ALL_RIGHTS`, so an entry added here reaches both. `as const` keeps the operations literal;
 * without it `Right` would accept any text after the model name.
 */
const OPERATIONS = {
  VISIT: ['READ', 'CREATE', 'UPDATE', 'DELETE', 'EXECUTE', 'MERGE'],
  PATIENT: ['READ', 'CREATE', 'UPDATE'],
  RELATEDPERSON: ['READ', 'CREATE', 'UPDATE'],
  CARETEAMMEMBER: ['READ', 'CREATE', 'UPDATE'],
  PATIENT_NOTE: ['READ', 'CREATE', 'UPDATE'],
  GOAL: ['READ', 'CREATE', 'UPDATE'],
  OBSERVATION: ['READ', 'CREATE', 'UPDATE', 'DELETE'],
  PATIENT_DOCUMENT: ['READ', 'CREATE', 'DELETE'],
  QUESTIONNAIRE: ['READ', 'CREATE'],
  CAREPLAN: ['READ', 'UPDATE'],
  NURSE_CONDITION: ['CREATE', 'UPDATE'],
  WOUND_CONDITION: ['CREATE', 'UPDATE'],
  RESULT: ['CREATE', 'UPDATE'],
  EHEALTH_CONSENT: ['READ', 'CREATE', 'REVOKE'],
  HUBS_THERAPEUTIC_LINK: ['READ', 'CREATE', 'REVOKE'],
  PRACTITIONERROLE: ['READ'],
  RESIDENCE: ['READ'],
  PRESCRIPTION: ['READ'],
  MEDICAL_CONDITION: ['READ'],
  ALLERGY_INTOLERANCE: ['READ'],
  JOURNAL: ['READ'],
  MEETING: ['READ'],
  FORFAIT: ['READ'],
  REMINDER: ['READ'],
  MEDICATION_SCHEME: ['READ'],
} as const;

type Model = keyof typeof OPERATIONS;

/** A right as the tables of the API name it, such as "VISIT CREATE"; on the wire it is "VISIT_CREATE". */
export type Right = { [M in Model]: `${M} ${(typeof OPERATIONS)[M][number]}` }[Model];

/**
 * `Object.entries` types the keys as plain strings, hence the cast. VISIT alone gives six entries,
 * from "VISIT READ" to "VISIT MERGE".
 */
export const ALL_RIGHTS = Object.entries(OPERATIONS).flatMap(([model, operations]) =>
  operations.map(operation => `${model} ${operation}` as Right),
);
