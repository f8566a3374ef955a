import { Spinner } from '../../components/Spinner';
import { Sample } from '../Sample';

export const SpinnerSamples = () => (
  <>
    <Sample label="large">
      <Spinner />
    </Sample>
    <Sample label="small">
      <Spinner size="small" />
    </Sample>
  </>
);
