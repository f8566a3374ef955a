import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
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
  const navigation = useNavigation();
  const { container, flexContainer } = useStyles();
  const { status, data, isLoading, reload } = carePlan;
  return (
    <View style={container.container}>
      <MinimizedPatientHeader patientResourceId={patientResourceId} onLeftIconToggle={() => navigation.goBack()} />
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
    </View>
  );
};

const styles = StyleSheet.create({
  loading: { opacity: 0.5, pointerEvents: 'none' },
  // Lets presses through to the back button.
  spinner: { pointerEvents: 'none' },
});
