/*
 * Shows a photo grid with an add button and three entries: one that opens, one without a press
 * handler, and one that has a caption but no image.
 */
import { showInfoMessage } from '#/foundation/feedback/messages';
import { PhotoGrid } from '#/ui/components/PhotoGrid';
import { samplePhoto } from './samplePhoto';

const open = () => showInfoMessage('Pressed', 'The photo opens');

export const PhotoGridSamples = () => (
  <PhotoGrid
    addLabel="Foto"
    onAdd={() => showInfoMessage('Pressed', 'Another photo')}
    photos={[
      { id: '1', uri: samplePhoto, caption: '22/12', onPress: open },
      { id: '2', uri: samplePhoto, caption: '15/12' },
      { id: '3', caption: '08/12' },
    ]}
  />
);
