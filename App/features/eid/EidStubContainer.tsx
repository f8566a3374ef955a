import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { selectEnabled, selectStubEidData } from '#/data/eid/eidStubSelectors';
import { setEnabled, setStubEidData } from '#/data/eid/eidStubSlice';
import { initialEidData, type EidData } from '#/foundation/records/EidData';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { SaveHeader } from '#/ui/components/SaveHeader';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';
import { ToggleField } from '#/ui/forms/ToggleField';
import { useStyles } from '#/ui/styles/useStyles';

const FIELDS = [
  ['First name', 'firstName'],
  ['Last name', 'lastName'],
  ['Ssin', 'ssin'],
  ['Card number', 'cardNumber'],
  ['Address', 'address'],
  ['Postal code', 'postalCode'],
  ['City', 'city'],
] as const satisfies [string, keyof EidData][];

/** For developers, so in English only: the data that a reading returns instead of those of a real card. */
export const EidStubContainer = ({ navigation }: ScreenProps<'EidStub'>) => {
  const dispatch = useAppDispatch();
  const { container, text } = useStyles();
  const isEnabled = useAppSelector(selectEnabled);
  const stored = useAppSelector(selectStubEidData);
  const [shown, setShown] = useState(stored);
  const [edited, setEdited] = useState<EidData>(stored ?? initialEidData);
  // A card was read meanwhile.
  if (stored !== shown) {
    setShown(stored);
    setEdited(stored ?? initialEidData());
  }

  const save = () => {
    dispatch(setStubEidData(edited));
    navigation.goBack();
  };
  return (
    <View style={container.container}>
      <LogoHeader canGoBack />
      <SaveHeader headerText="Eid Stub" onSave={save} />
      <FieldScrollView>
        <View style={styles.warnings}>
          <Text style={text.value}>
            To use actual data from the eID, read out the card before enabling the stub on this screen or an other
            screen that supports card reading.
          </Text>
          <Text style={text.value}>When restarting the app, this will automatically be disabled.</Text>
        </View>
        <ToggleField
          label="Enable the eID stub"
          toggled={isEnabled}
          onToggle={toggled => dispatch(setEnabled(toggled))}
        />
        {FIELDS.map(([label, field]) => (
          <InputWithLabel key={field} label={label}>
            <TextInputField
              aria-label={label}
              value={edited[field]}
              onChangeText={value => setEdited({ ...edited, [field]: value })}
            />
          </InputWithLabel>
        ))}
      </FieldScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  warnings: { gap: LayoutConstants.SPACING.S, marginBottom: LayoutConstants.SPACING.M },
});
