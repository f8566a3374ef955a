import { showInfoMessage } from '../../../foundation/feedback/messages';
import { IconType } from '../../../foundation/theme/IconType';
import { SectionHeader } from '../../components/SectionHeader';
import { Sample } from '../Sample';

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
