import { useTranslation } from 'react-i18next';

import type { ScreenProps } from '#/core/navigation/routes';
import { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { TestIds } from '#/ui/testIds/TestIds';
import { LatestResponseForm } from './LatestResponseForm';

/** The anamnesis by Gordon's functional health patterns. */
export const GordonFormContainer = ({ route }: ScreenProps<'GordonForm'>) => (
  <LatestResponseForm
    {...route.params}
    questionnaire={QuestionnaireSet.GORDON}
    title={useTranslation().t('anamnesisScreen.gordon')}
    loadErrorKey={ErrorMessageKey.GET_ANAMNESIS}
    saveErrorKey={ErrorMessageKey.CREATE_ANAMNESIS}
    spinnerTestID={TestIds.anamnesis.SPINNER}
  />
);
