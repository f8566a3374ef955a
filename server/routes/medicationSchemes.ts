/*
 * Tells whether a patient has a stored medication scheme and serves it as a file. The vault and
 * local routes hand out a link, and that link leads to the file route below.
 */
import { FileAnswer } from '../answer.ts';
import type { Call } from '../Call.ts';
import { MEDICATION_SCHEMES } from '../kinds.ts';
import type { Route } from '../Route.ts';
import type { Texts } from '../Texts.ts';

const PATH = '/api/patient/:patient/medicationScheme';

const NOT_SHARED: Texts = {
  nl: 'Er is geen gedeeld medicatieschema.',
  fr: "Il n'y a pas de schéma de médication partagé.",
  en: 'There is no shared medication scheme.',
};

/**
 * Gives a usable link only when a scheme is stored under the patient's id. The path has to stay
 * equal to that of the file route.
 */
const schemeUrl = (call: Call) =>
  call.store.find(MEDICATION_SCHEMES, call.param('patient')) &&
  `${call.origin}/api/patient/${call.param('patient')}/medicationScheme/file`;

export const medicationSchemeRoutes: Route[] = [
  {
    method: 'GET',
    path: `${PATH}/vault`,
    right: 'MEDICATION_SCHEME READ',
    answer: call => {
      const url = schemeUrl(call);
      // A missing scheme is a normal answer with a message in the caller's language, not a
      // refusal.
      return url ? { successful: true, url } : { successful: false, validationMessage: NOT_SHARED[call.language] };
    },
  },
  { method: 'GET', path: `${PATH}/local`, right: 'MEDICATION_SCHEME READ', answer: call => ({ url: schemeUrl(call) }) },
  {
    method: 'GET',
    path: `${PATH}/file`,
    right: 'MEDICATION_SCHEME READ',
    answer: call => {
      // The scheme's record holds the bytes itself, so no separate file record is involved.
      const { bytes, type } = call.getRecord(MEDICATION_SCHEMES, call.param('patient'));
      return new FileAnswer(bytes, type);
    },
  },
];
