import { ReminderArgument } from '#/foundation/codes/ReminderArgument';
import type { Reminder } from '#/foundation/records/Reminder';
import { i18n, type TranslationKey } from '#/localisation/i18n';

/** Returns undefined for a missing text: a newer server may send types that this app doesn't know. */
const translate = (key: string, values?: Record<string, string | undefined>): string | undefined => {
  const text: unknown = i18n.exists(key) && i18n.t(key as TranslationKey, { ...values, returnObjects: true });
  return typeof text === 'string' ? text : undefined;
};

/** Older reminders only have a `domain`. */
const getKind = ({ type, domain }: Reminder): string => type ?? domain?.type ?? '';

export const ReminderFormatter = {
  formatTitle: (reminder: Reminder): string => translate(`reminderOverview.type.${getKind(reminder)}`) ?? '',

  formatDescription(reminder: Reminder): string {
    const values = {
      startDate: reminder.arguments?.[ReminderArgument.START_DATE] ?? '',
      label: reminder.arguments?.[ReminderArgument.LABEL] ?? '',
    };
    const key = `reminderOverview.description.${getKind(reminder)}`;
    // Some types of reminder have a single text, others one for each message code.
    return translate(`${key}.${reminder.messageCode}`, values) ?? translate(key, values) ?? '';
  },
};
