import { describeFailure } from '#/core/http/transportErrors';
import type { KatzScore } from '#/foundation/records/KatzScore';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { KatzUtil } from '#/foundation/util/KatzUtil';
import { QuestionnaireAPI, type SeriousIncontinence } from './QuestionnaireAPI';

/** The continence rating to which the question about urine belongs. */
export const ACCIDENTALLY_INCONTINENT = 2;

export const QuestionnaireService = {
  /** An incomplete score fails before anything is sent. A repeated attempt needs the `authored` of the first. */
  async createKatz(
    patientResourceId: string,
    score: KatzScore,
    seriousIncontinence: SeriousIncontinence,
    visitResourceId?: string,
    authored = DateFormatter.formatIsoNow(),
  ): Promise<unknown> {
    const request = {
      authored,
      katz: KatzUtil.getKatzQuestionnaire(score),
      ...(score.continence === ACCIDENTALLY_INCONTINENT && { seriousIncontinence }),
      visitResourceId,
    };
    try {
      return await QuestionnaireAPI.createKatz(patientResourceId, request);
    } catch (error) {
      console.error('[QuestionnaireService] Error createKatz', describeFailure(error));
      throw error;
    }
  },
};
