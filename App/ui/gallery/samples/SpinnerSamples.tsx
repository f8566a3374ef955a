/*
 * Shows the spinner in its default size and in the size `small`.
 */
import { Spinner } from '#/ui/components/Spinner';
import { Sample } from '#/ui/gallery/Sample';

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
