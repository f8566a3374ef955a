/*
 * Shows the eID photo without any card data; pressing it only shows a message.
 */
import { showInfoMessage } from '#/foundation/feedback/messages';
import { EidPhoto } from '#/ui/documents/EidPhoto';
import { Sample } from '#/ui/gallery/Sample';

export const EidPhotoSamples = () => (
  <Sample label="without a card">
    <EidPhoto onPress={() => showInfoMessage('eID', 'read')} />
  </Sample>
);
