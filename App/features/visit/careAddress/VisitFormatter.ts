/*
 * Builds translated or formatted display texts from parts of a visit: its care address and the
 * message after creation.
 */
import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { i18n } from '#/localisation/i18n';

/**
 * The time may be missing; the last line of the message is then just a space.
 */
type Created = Pick<Visit, 'patient' | 'date' | 'time'>;

export const VisitFormatter = {
  /** "Zorgadres - Rusthuis De Linde"; a domicile needs no name. */
  formatLocation: ({ location }: Pick<Visit, 'location'>): string => {
    // The title stands alone when the location or its description is missing or empty, so no loose
    // dash is left behind it.
    const title = i18n.t('patientDetailScreen.careAddress');
    return location?.description && location.type !== ExecutedLocationType.DOMICILE
      ? `${title} - ${location.description}`
      : title;
  },

  /** For the message after a visit was created. */
  formatCreatedMessage: ({ patient, date, time = '' }: Created): string =>
    [
      `${patient.lastName} ${patient.firstName} `,
      '    ',
      ` ${DateFormatter.formatToStandardDate(date)} `,
      ` ${time}`,
    ].join('\n'),
};
