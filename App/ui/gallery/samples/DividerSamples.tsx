/*
 * Shows a divider in a labelled sample, with no properties set.
 */
import { Divider } from '#/ui/components/Divider';
import { Sample } from '#/ui/gallery/Sample';

export const DividerSamples = () => (
  <Sample label="full width">
    <Divider />
  </Sample>
);
