/*
 * Shows allergies as an accordion: each header carries the code text and the formatted category,
 * and the content is an AllergyOverviewItem with the details. The accordion's close callback
 * becomes the item's onPress, so a press on the opened details folds them up. Rows are keyed by
 * resourceId.
 */
import type { AllergyIntolerance } from '#/foundation/records/AllergyIntolerance';
import { AllergyIntoleranceFormatter } from '#/foundation/util/AllergyIntoleranceFormatter';
import { Accordion } from '#/ui/components/Accordion';
import { PatientRecordItemHeader } from '#/ui/components/PatientRecordItemHeader';
import { TestIds } from '#/ui/testIds/TestIds';
import { AllergyOverviewItem } from './AllergyOverviewItem';

interface Props {
  allergyIntolerances: AllergyIntolerance[];
}

export const AllergyOverview = ({ allergyIntolerances }: Props) => (
  <Accordion
    items={allergyIntolerances}
    getKey={({ resourceId }) => resourceId}
    renderHeader={(allergy, isExpanded) => (
      <PatientRecordItemHeader
        testID={TestIds.allergyIntolerance.HEADER}
        title={allergy.code?.codeText}
        description={AllergyIntoleranceFormatter.formatCategory(allergy)}
        isExpanded={isExpanded}
      />
    )}
    renderContent={(allergy, close) => <AllergyOverviewItem allergyIntolerance={allergy} onPress={close} />}
  />
);
