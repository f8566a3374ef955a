import { describeFailure } from '#/core/http/transportErrors';
import type { KatzScore } from '#/foundation/records/KatzScore';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { KatzUtil } from '#/foundation/util/KatzUtil';
import { QuestionnaireAPI, type SeriousIncontinence } from './QuestionnaireAPI';

/** The continence rating that requires the question about serious incontinence. */
export const ACCIDENTALLY_INCONTINENT = 2;

export const QuestionnaireService = {
  /**
   * Throws before sending when the score is incomplete. To repeat a request, pass the `authored` of the first attempt.
   */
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
