/*
 * Reads and writes a patient's questionnaires on the server. Reading goes straight to the HTTP
 * client and can be cancelled with a signal, while both writes go through writeOnline. A general
 * response and a Katz score are sent to different paths below the patient.
 */
import { getApi } from '#/core/http/clients';
import { writeOnline } from '#/core/http/writeOnline';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { RequestMethod } from '#/foundation/codes/RequestMethod';
import type { KatzQuestionnaire } from '#/foundation/records/KatzScore';
import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { containsAll } from '#/foundation/util/containsAll';

export interface SeriousIncontinence {
  question: string;
  value: boolean;
}

export interface KatzRequest {
  authored: string;
  katz: KatzQuestionnaire;
  /**
   * Filled by QuestionnaireService only for a continence rating of 2.
   */
  seriousIncontinence?: SeriousIncontinence;
  visitResourceId?: string;
}

const patientPath = (patientResourceId: string) => `/patient/${encodeURIComponent(patientResourceId)}`;

const responsePath = (patientResourceId: string) => `${patientPath(patientResourceId)}/questionnaireResponse`;

export const QuestionnaireAPI = {
  /**
   * Returns the questionnaire with the latest answers, or undefined when the server has none or one without questions.
   */
  async findLatest(
    patientResourceId: string,
    questionnaire: QuestionnaireSet,
    signal?: AbortSignal,
  ): Promise<QuestionnaireResponse | undefined> {
    const url = `${responsePath(patientResourceId)}/${questionnaire}/latest`;
    const { data } = await getApi().get<QuestionnaireResponse | ''>(url, { signal });
    // An empty body arrives as '' and gives undefined, and so does a response whose item is
    // missing or [].
    return data && data.item?.length ? data : undefined;
  },

  /** Reads some items of the latest response, although it is a POST. */
  async findLatestItems(
    patientResourceId: string,
    questionnaire: QuestionnaireSet,
    linkIds: readonly string[],
    signal?: AbortSignal,
  ): Promise<QuestionnaireItem[]> {
    const url = `${responsePath(patientResourceId)}/${questionnaire}/latest/items`;
    return (await getApi().post<QuestionnaireItem[]>(url, linkIds, { signal })).data;
  },

  create: (patientResourceId: string, response: QuestionnaireResponse): Promise<unknown> =>
    writeOnline<unknown>(
      { method: RequestMethod.POST, url: responsePath(patientResourceId), body: response },
      undefined,
      {
        // Lets writeOnline look up whether the server already has this response. The latest one of
        // the same questionnaire counts only if it has a resourceId and its authored matches the
        // one that was sent, so authored must stay the same when a response is sent again.
        async findStored() {
          const latest = await QuestionnaireAPI.findLatest(patientResourceId, response.questionnaire);
          return latest?.resourceId && containsAll(latest.authored, response.authored) ? latest : undefined;
        },
      },
    ),

  // Gives writeOnline no such lookup, unlike create. Whoever repeats the request has to pass the
  // same authored.
  createKatz: (patientResourceId: string, request: KatzRequest): Promise<unknown> =>
    writeOnline({
      method: RequestMethod.POST,
      url: `${patientPath(patientResourceId)}/contractualCareRequestQuestionnaire`,
      body: request,
    }),
};
