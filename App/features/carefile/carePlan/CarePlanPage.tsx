/*
 * Frames a screen that shows one care plan: the patient page, the plan's title and whatever the
 * caller renders from the loaded plan. The caller passes the whole load state, so retry and reload
 * display stay here.
 */
import type { ReactNode } from 'react';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { PatientPage } from '#/ui/components/PatientPage';
import { ReloadedData } from '#/ui/components/ReloadedData';
import { Spinner } from '#/ui/components/Spinner';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';

interface Props {
  patientResourceId: string;
  carePlan: FocusedLoad<CarePlan>;
  spinnerTestID?: string;
  /**
   * Called only once the plan is there, so the callback needs no case for missing data.
   */
  children: (carePlan: CarePlan) => ReactNode;
}

export const CarePlanPage = ({ patientResourceId, carePlan, spinnerTestID, children }: Props) => {
  const { status, data, reload } = carePlan;
  // Three separate conditions, not exclusive branches: content depends on data alone, so a plan
  // still held stays visible beside a failure message.
  return (
    <PatientPage patientResourceId={patientResourceId}>
      {data && (
        <>
          <TitleWithActions headerText={data.title} />
          <ReloadedData source={carePlan} opensForms spinnerTestID={spinnerTestID}>
            {children(data)}
          </ReloadedData>
        </>
      )}
      {status === 'failed' && (
        <LoadFailed message={getErrorMessage(ErrorMessageKey.CAREPLAN_DETAIL)} onRetry={reload} />
      )}
      {status === 'loading' && <Spinner testID={spinnerTestID} />}
    </PatientPage>
  );
};
