/*
 * Shows a list of facts in two settings: directly on a detail screen, and inside a card below its
 * header. The last fact of the first list has a label without a value, which shows how a missing
 * value is presented. The facts are plain strings, with dates and periods already formatted.
 */
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { Card } from '#/ui/components/Card';
import { CardHeader } from '#/ui/components/CardHeader';
import { KeyFacts } from '#/ui/components/KeyFacts';
import { Sample } from '#/ui/gallery/Sample';

export const KeyFactsSamples = () => (
  <>
    <Sample label="of a detail screen">
      <KeyFacts
        facts={[
          { label: 'Type wonde', value: 'Ulcus cruris' },
          { label: 'Datum', value: '24/11/2026' },
          { label: 'Oorsprong', value: 'Veneus' },
          { label: 'Laatste evaluatie' },
        ]}
      />
    </Sample>
    <Sample label="of a record in a list">
      <Card>
        <CardHeader icon={IconType.PRESCRIPTION} iconColor={Colors.teal}>
          Complexe wondzorg
        </CardHeader>
        <KeyFacts
          facts={[
            { label: 'Periode', value: '01/12 - 28/02' },
            { label: 'Frequentie', value: '3 x per week' },
          ]}
        />
      </Card>
    </Sample>
  </>
);
