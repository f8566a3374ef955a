/*
 * Draws the form for a medication scheme: a dropdown of sources, a download button and an error
 * text if there is one. It holds no state: the chosen type, the loading flag and the error come in
 * as props, and a choice or a press goes back to the parent through the callbacks.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';
import { MedicationSchemeType } from '#/foundation/codes/MedicationSchemeType';
import { useStyles } from '#/ui/styles/useStyles';
import { announced } from '#/ui/components/announced';
import { Button } from '#/ui/components/Button';
import { Dropdown } from '#/ui/forms/Dropdown';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  type: MedicationSchemeType;
  loading: boolean;
  /**
   * Blocks only the button. The dropdown depends on loading alone, so another source can still be
   * chosen.
   */
  disableDownload: boolean;
  error?: string;
  onDownload: () => void;
  onTypeChanged: (type: MedicationSchemeType) => void;
}

const ids = TestIds.medicationScheme;

/** Chooses the source of the medication scheme and downloads it. */
export const MedicationScheme = ({ type, loading, disableDownload, error, onDownload, onTypeChanged }: Props) => {
  const { t } = useTranslation();
  const { text } = useStyles();
  // The translation key is built from the enum value, so a new value also needs a text under that
  // key.
  const items = Object.values(MedicationSchemeType).map(value => ({
    label: t(`patientFile.careFile.medicationScheme.type.${value}`),
    value,
  }));
  return (
    <FieldScrollView>
      <Dropdown
        testID={ids.TYPE_DROPDOWN}
        items={items}
        value={type}
        disabled={loading}
        onPress={chosen => chosen && onTypeChanged(chosen)}
      />
      <Button
        testID={ids.DOWNLOAD_BUTTON}
        title={t('patientFile.careFile.medicationScheme.download')}
        loading={loading}
        disabled={disableDownload}
        onPress={onDownload}
      />
      {error && (
        <Text testID={ids.ERROR} {...announced} style={[text.error, styles.error]}>
          {error}
        </Text>
      )}
    </FieldScrollView>
  );
};

const styles = StyleSheet.create({ error: { textAlign: 'center' } });
