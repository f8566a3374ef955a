import { useTranslation } from 'react-i18next';

import { TreatmentActivity } from '#/foundation/codes/TreatmentActivity';
import type { Activity } from '#/foundation/records/Activity';
import { LabelAndValue } from '#/ui/components/LabelAndValue';

interface Props {
  activity: Activity;
  testId?: string;
}

const findKnownActivity = (codeText: string) =>
  Object.values(TreatmentActivity).find(activity => activity === codeText.toLowerCase());

/** One treatment of a care plan, with its medication. */
export const WoundCareTreatmentItem = ({ activity: { codeText, medicationRequest }, testId }: Props) => {
  const { t } = useTranslation();
  const known = findKnownActivity(codeText);
  return (
    <LabelAndValue
      testID={testId}
      label={known ? t(`carePlanScreen.activity.${known}`) : codeText}
      value={medicationRequest?.description}
    />
  );
};
