import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { TestIds } from '#/ui/testIds/TestIds';
import { LatestResponseForm } from '#/features/carefile/questionnaire/LatestResponseForm';

/** What nurses must pay attention to with a palliative patient. */
export const AttentionPointsFormContainer = ({ route }: ScreenProps<'AttentionPointsForm'>) => (
  <LatestResponseForm
    {...route.params}
    questionnaire={QuestionnaireSet.ATTENTION_POINTS}
    title={useTranslation().t('patientRecord.attentionPoints.title')}
    loadErrorKey={ErrorMessageKey.GET_ATTENTION_POINTS}
    saveErrorKey={ErrorMessageKey.CREATE_ATTENTION_POINTS}
    spinnerTestID={TestIds.patientRecord.ATTENTION_POINTS}
  />
);
