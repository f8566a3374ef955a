import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { i18n } from '#/localisation/i18n';

/** A stored copy of data whose texts the server sends in the nurse's language. */
export interface SyncedData<Data> {
  data: Data;
  /** The day on which it was stored; absent as long as nothing was. */
  lastSyncDate?: string;
  language?: string;
}

/** Copies last for one day, and only as long as the nurse keeps her language. */
export const isUpToDate = (copy?: Omit<SyncedData<unknown>, 'data'>): boolean =>
  DateUtil.isToday(copy?.lastSyncDate) && copy?.language === i18n.language;

export const syncedNow = <Data>(data: Data): SyncedData<Data> => ({
  data,
  lastSyncDate: DateFormatter.formatToInternationalDate(),
  language: i18n.language,
});

/** Fetches again when the language has changed meanwhile: the texts would be stored under the wrong one. */
export async function fetchInAppLanguage<Answer>(fetch: () => Promise<Answer>): Promise<Answer> {
  const { language } = i18n;
  const answer = await fetch();
  return i18n.language === language ? answer : fetchInAppLanguage(fetch);
}
