/*
 * Shows the end of a list with a text, and with a small spinner as its child.
 */
import { ListEnd } from '#/ui/components/ListEnd';
import { Spinner } from '#/ui/components/Spinner';

export const ListEndSamples = () => (
  <>
    <ListEnd label="Einde van de werklijst" />
    <ListEnd>
      <Spinner size="small" />
    </ListEnd>
  </>
);
