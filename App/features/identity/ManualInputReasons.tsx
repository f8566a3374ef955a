/*
 * Draws a labelled group with one radio button for each reason. It keeps no selection of its own:
 * a press goes to onSelectReason, and the parent must give the choice back as selectedReason.
 */
import { useTranslation } from 'react-i18next';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import type { ManualInputReason } from '#/foundation/codes/ManualInputReason';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TestIds } from '#/ui/testIds/TestIds';
import { TextSelectButton } from './TextSelectButton';

interface Props {
  /**
   * Each reason is also the React key of its button, so the list may not hold duplicates.
   */
  reasons: readonly ManualInputReason[];
  /**
   * If undefined or not among the reasons, no button is selected.
   */
  selectedReason?: string;
  onSelectReason: (reason: ManualInputReason) => void;
  style?: StyleProp<ViewStyle>;
}

/** Radio buttons for the reason why the chip wasn't read. */
export const ManualInputReasons = ({ reasons, selectedReason, onSelectReason, style }: Props) => {
  const { t } = useTranslation();
  const label = t('idManualInputScreen.manualInputReason');
  return (
    <InputWithLabel required label={label} testID={TestIds.manualInputReasons.LABEL} style={style}>
      <View role="radiogroup" aria-label={label}>
        {reasons.map(reason => (
          <TextSelectButton
            key={reason}
            testID={TestIds.manualInputReasons.REASON}
            title={t(`manualInputReason.${reason}`)}
            selected={reason === selectedReason}
            onPress={() => onSelectReason(reason)}
          />
        ))}
      </View>
    </InputWithLabel>
  );
};
