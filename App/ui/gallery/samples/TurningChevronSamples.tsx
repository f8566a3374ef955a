/*
 * Shows the chevron in its two states, closed and open, without a control to switch between them.
 */
import { TurningChevron } from '#/ui/components/TurningChevron';
import { Sample } from '#/ui/gallery/Sample';

export const TurningChevronSamples = () => (
  <>
    <Sample label="closed">
      <TurningChevron isExpanded={false} />
    </Sample>
    <Sample label="open">
      <TurningChevron isExpanded />
    </Sample>
  </>
);
