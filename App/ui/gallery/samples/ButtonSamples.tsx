/*
 * Shows the button in its action types, styles and states, followed by a bar that combines two
 * buttons with an icon button. None of them has an `onPress`, as only their looks matter here.
 */
import { StyleSheet } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { Button } from '#/ui/components/Button';
import { IconButton } from '#/ui/components/IconButton';
import { ButtonBar } from '#/ui/forms/ButtonBar';

export const ButtonSamples = () => (
  <>
    <Button title="Bewaren" iconRight={IconType.SAVE} />
    <Button title="Acties" actionType="secondary" />
    <Button title="Bezoek annuleren" actionType="warning" />
    <Button title="Verwijderen" actionType="error" styleType="fullWidth" />
    <Button title="Ok" styleType="flexible" />
    <Button title="Bewaren" loading />
    <Button title="Disabled" disabled />
    <Button title="Needs the server" unavailableOffline />
    <ButtonBar>
      <Button title="Acties" actionType="secondary" styleType="flexible" iconRight={IconType.CHEVRON_DOWN} />
      <Button title="Bezoek uitvoeren" styleType="flexible" containerStyle={styles.main} iconRight={IconType.SAVE} />
      <IconButton icon={IconType.ADD} actionType="secondary" />
    </ButtonBar>
  </>
);

/**
 * Given to the container of "Bezoek uitvoeren" only, so that this button takes the width that its
 * neighbours in the bar leave.
 */
const styles = StyleSheet.create({ main: { flex: 1 } });
