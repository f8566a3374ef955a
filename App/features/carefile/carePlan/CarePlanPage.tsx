import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { PatientPage } from '#/ui/components/PatientPage';
import { Spinner } from '#/ui/components/Spinner';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  patientResourceId: string;
  carePlan: FocusedLoad<CarePlan>;
  spinnerTestID?: string;
  children: (carePlan: CarePlan) => ReactNode;
}

export const CarePlanPage = ({ patientResourceId, carePlan, spinnerTestID, children }: Props) => {
  const { flexContainer } = useStyles();
  const { status, data, isLoading, reload } = carePlan;
  return (
    <PatientPage patientResourceId={patientResourceId}>
      {data && (
        <>
          <TitleWithActions headerText={data.title} />
          {/* A form opened while the plan reloads would start from outdated data. */}
          <View style={[flexContainer, isLoading && styles.loading]}>{children(data)}</View>
        </>
      )}
      {status === 'failed' && (
        <LoadFailed message={getErrorMessage(ErrorMessageKey.CAREPLAN_DETAIL)} onRetry={reload} />
      )}
      {(isLoading || status === 'loading') && (
        <View style={[StyleSheet.absoluteFill, styles.spinner]}>
          <Spinner testID={spinnerTestID} />
        </View>
      )}
    </PatientPage>
  );
};

const styles = StyleSheet.create({
  loading: { opacity: 0.5, pointerEvents: 'none' },
  // Lets presses through to the back button.
  spinner: { pointerEvents: 'none' },
});
