import { IconType } from '#/foundation/theme/IconType';
import { Button } from '#/ui/components/Button';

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
  </>
);
