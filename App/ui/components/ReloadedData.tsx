import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { LoadFailed } from './LoadFailed';
import { Spinner } from './Spinner';
import type { FocusedLoad } from './useFocusedLoad';

interface Props {
  source: Pick<FocusedLoad<unknown>, 'data' | 'isLoading' | 'isOutdated' | 'reload'>;
  /** Whether a form that is opened meanwhile would start from the outdated data. */
  opensForms?: boolean;
  spinnerTestID?: string;
  children: ReactNode;
}

/** For data that the nurse changes on another screen: shows while it is being read again, and if that has failed. */
export const ReloadedData = ({ source, opensForms = false, spinnerTestID, children }: Props) => {
  const { t } = useTranslation();
  const { flexContainer } = useStyles();
  const isReloading = source.isLoading && source.data !== undefined;
  return (
    <>
      <View style={[flexContainer, isReloading && styles.reloading, isReloading && opensForms && styles.untouchable]}>
        {children}
      </View>
      {source.isOutdated && <LoadFailed inline message={t('reloadFailed')} onRetry={source.reload} />}
      {isReloading && (
        // Lets presses through to the back button.
        <View style={[StyleSheet.absoluteFill, styles.untouchable]}>
          <Spinner testID={spinnerTestID} />
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  reloading: { opacity: 0.5 },
  untouchable: { pointerEvents: 'none' },
});
