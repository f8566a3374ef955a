/*
 * Shows cards composed of headers, subheaders and items, and cards that are pressable, loading or
 * disabled. Presses only show a message, which tells whether the link or the card received them.
 */
import { showInfoMessage } from '#/foundation/feedback/messages';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { CardItem } from '#/ui/components/CardItem';
import { CardPlaceholders } from '#/ui/components/CardPlaceholders';
import { CardSubHeader } from '#/ui/components/CardSubHeader';
import { Sample } from '#/ui/gallery/Sample';

/**
 * In the first card the items with `onPress` are links, while "Linkeronderbeen" is plain text; the
 * second link also shows an activity indicator. In the second sample `onPress` is on the card
 * itself and its item has none, so the card acts as one button.
 */
export const CardSamples = () => (
  <>
    <Sample label="header, lines and links">
      <Card>
        <CardHeader icon={IconType.WOUNDCARE} iconColor={Colors.teal}>
          Wondzorgdossier
        </CardHeader>
        <CardSubHeader>Locatie</CardSubHeader>
        <CardItem>Linkeronderbeen</CardItem>
        <CardSubHeader>Documenten</CardSubHeader>
        <CardItem onPress={() => showInfoMessage('Card', 'link')}>wonde-2025-12-01.jpeg</CardItem>
        <CardItem showActivityIndicator onPress={() => showInfoMessage('Card', 'link')}>
          voorschrift.pdf
        </CardItem>
      </Card>
    </Sample>
    <Sample label="one button">
      <Card onPress={() => showInfoMessage('Card', 'pressed')}>
        <CardHeader>Herinnering</CardHeader>
        <CardItem>Het voorschrift vervalt morgen</CardItem>
      </Card>
    </Sample>
    <Sample label="loading">
      <CardPlaceholders />
    </Sample>
    <Sample label="disabled">
      <Card disabled>
        <CardHeader>Verlopen</CardHeader>
      </Card>
    </Sample>
  </>
);
