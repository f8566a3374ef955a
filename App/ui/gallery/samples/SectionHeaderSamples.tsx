/*
 * Shows a section header with only a label and one that also has an icon, whose action opens an
 * info message to make the press visible.
 */
import { showInfoMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { Sample } from '#/ui/gallery/Sample';

export const SectionHeaderSamples = () => (
  <>
    <Sample label="plain">
      <SectionHeader label="Contactpersonen" />
    </Sample>
    <Sample label="with an action">
      <SectionHeader
        label="Notities"
        icon={IconType.ADD}
        iconAction={() => showInfoMessage('Pressed', 'Section action')}
      />
    </Sample>
  </>
);
