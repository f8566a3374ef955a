/*
 * Shows the age for one birth date in the short and the full notation.
 */
import { Age } from '#/ui/components/Age';
import { Sample } from '#/ui/gallery/Sample';

export const AgeSamples = () => (
  <>
    <Sample label="short">
      <Age date="1943-02-11" />
    </Sample>
    <Sample label="full">
      <Age date="1943-02-11" fullNotation />
    </Sample>
  </>
);
