import { ListEnd } from '../../components/ListEnd';
import { Spinner } from '../../components/Spinner';

export const ListEndSamples = () => (
  <>
    <ListEnd label="Einde van de werklijst" />
    <ListEnd>
      <Spinner size="small" />
    </ListEnd>
  </>
);
