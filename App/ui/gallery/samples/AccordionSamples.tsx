/*
 * Shows an accordion with two items that are plain strings, with a header that follows the
 * expanded state and the same content for both.
 */
import { IconType } from '#/foundation/theme/IconType';
import { Accordion } from '#/ui/components/Accordion';
import { DurationContent } from '#/ui/components/DurationContent';
import { PatientRecordItemHeader } from '#/ui/components/PatientRecordItemHeader';

/**
 * The name doubles as key, so the names must differ. Only "Palliatieve zorg" starts with a P and
 * gets an icon; "Diabetes type 2" gets `undefined`.
 */
export const AccordionSamples = () => (
  <Accordion
    items={['Diabetes type 2', 'Palliatieve zorg']}
    getKey={name => name}
    renderHeader={(name, isExpanded) => (
      <PatientRecordItemHeader
        title={name}
        description="12/04/2019 - ..."
        isExpanded={isExpanded}
        icon={name.startsWith('P') ? IconType.PALLIATIVE : undefined}
      />
    )}
    renderContent={() => <DurationContent startDate="12/04/2019" />}
  />
);
