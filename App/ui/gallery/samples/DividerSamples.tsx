import { Divider } from '../../components/Divider';
import { Sample } from '../Sample';

export const DividerSamples = () => (
  <Sample label="full width">
    <Divider />
  </Sample>
);
