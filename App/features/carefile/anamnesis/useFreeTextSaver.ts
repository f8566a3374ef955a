import { useAppSelector } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { QuestionnaireAPI } from '#/data/questionnaire/QuestionnaireAPI';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { mapQuestionnaire, type QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { DateFormatter } from '#/foundation/util/DateFormatter';

/** Returns a function that saves a changed text as a new response, based on the latest one. */
export const useFreeTextSaver = (patientResourceId: string, visitResourceId?: string) => {
  const author = useAppSelector(selectUserProfile)?.practitionerRole;
  const language = useAppSelector(selectUserLanguage);

  return (latest: QuestionnaireResponse) => {
    let attempt: { text: string; authored: string } | undefined;
    return async (text: string) => {
      const [question] = latest.item;
      if (!question || !author) {
        throw new Error('There is nothing to put the text in');
      }
      // A retry keeps the time of the first attempt, so that a text that was saved already is recognised.
      if (attempt?.text !== text) {
        attempt = { text, authored: DateFormatter.formatIsoNow() };
      }
      const item = [{ ...question, answer: { ...question.answer, valueString: text } }];
      const previous = { ...latest, item, visitResourceId };
      const { ANAMNESIS_FREE_TEXT } = QuestionnaireSet;
      const response = mapQuestionnaire(previous, ANAMNESIS_FREE_TEXT, patientResourceId, author, language);
      await QuestionnaireAPI.create(patientResourceId, { ...response, authored: attempt.authored });
    };
  };
};
