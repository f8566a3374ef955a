/*
 * Defines how a request is refused. A code selects the HTTP status and a sentence in three
 * languages; `Refusal` carries both from the place that throws to the route, which logs the reason
 * and builds the answer in the caller's language.
 */
import { randomUUID } from 'node:crypto';

import type { Language, Texts } from './Texts.ts';

/**
 * Some codes share a status, such as the two with 409, so only the code tells them apart. A status
 * also matters to `isRemembered` in `Route.ts`: answers with 401 or from 500 up aren't kept for a
 * repeated idempotency key.
 */
const REFUSALS = {
  INVALID: {
    status: 400,
    nl: 'Deze gegevens zijn niet juist ingevuld.',
    fr: 'Ces données ne sont pas correctement remplies.',
    en: 'This information is not filled in correctly.',
  },
  NOT_ALLOWED: {
    status: 400,
    nl: 'Dit kan niet in de huidige toestand.',
    fr: "Ce n'est pas possible dans l'état actuel.",
    en: 'This is not possible in the present state.',
  },
  SIGNED_OUT: {
    status: 401,
    nl: 'U bent niet meer aangemeld.',
    fr: "Vous n'êtes plus connecté.",
    en: 'You are no longer signed in.',
  },
  FORBIDDEN: {
    status: 403,
    nl: 'U hebt geen recht om dit te doen.',
    fr: "Vous n'avez pas le droit de faire cela.",
    en: 'You are not allowed to do this.',
  },
  NOT_FOUND: {
    status: 404,
    nl: 'Dit werd niet gevonden.',
    fr: 'Élément introuvable.',
    en: 'This could not be found.',
  },
  VERSION_CONFLICT: {
    status: 409,
    nl: 'Iemand anders heeft dit intussen gewijzigd.',
    fr: "Quelqu'un d'autre a modifié ceci entre-temps.",
    en: 'Someone else has changed this in the meantime.',
  },
  ALREADY_DONE: {
    status: 409,
    nl: 'Dit is al gebeurd.',
    fr: 'Ceci a déjà été fait.',
    en: 'This has already been done.',
  },
  TOO_LARGE: {
    status: 413,
    nl: 'Dit bestand is te groot.',
    fr: 'Ce fichier est trop volumineux.',
    en: 'This file is too large.',
  },
  KEY_REUSED: {
    status: 422,
    nl: 'Deze wijziging kon niet verwerkt worden.',
    fr: "Cette modification n'a pas pu être traitée.",
    en: 'This change could not be processed.',
  },
  UNAVAILABLE: {
    status: 503,
    nl: 'De dienst is even niet beschikbaar. Probeer het later opnieuw.',
    fr: 'Le service est momentanément indisponible. Réessayez plus tard.',
    en: 'The service is unavailable for a moment. Try again later.',
  },
  FAILED: {
    status: 500,
    nl: 'Er ging iets mis op de server.',
    fr: "Une erreur s'est produite sur le serveur.",
    en: 'Something went wrong on the server.',
  },
} as const;

/**
 * Derived from the table, so a new entry there is at once a valid code.
 */
type RefusalCode = keyof typeof REFUSALS;

/** What a handler throws to refuse a request; everything it changed is undone. */
export class Refusal extends Error {
  readonly code: RefusalCode;
  readonly status: number;
  readonly #texts: Texts;

  /** `reason` is for developers, under /control/requests; `texts` replace the standard sentence for the nurse. */
  constructor(code: RefusalCode, reason = '', texts: Texts = REFUSALS[code]) {
    // The reason becomes the error's `message`, which `Route.ts` writes to the request's row;
    // `body` leaves it out.
    super(reason);
    this.code = code;
    // Follows the code even when `texts` are given: a refused card has its own sentence but still
    // the 400 of INVALID.
    this.status = REFUSALS[code].status;
    this.#texts = texts;
  }

  /**
   * The language is chosen only here, so code that throws needn't know it. Each call makes a new
   * `uniqueId`.
   */
  body(language: Language) {
    return { uniqueId: randomUUID(), message: this.#texts[language], code: this.code };
  }
}
