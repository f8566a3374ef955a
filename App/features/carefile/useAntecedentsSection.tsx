/*
 * Builds the header, rows and placeholder of the section with a patient's antecedents, for a file
 * screen to lay out. The caller loads the antecedents; this hook only turns the state of that load
 * into parts and remembers whether the section is open. The header changes that state, and the
 * list follows it through `collapsed`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { Condition } from '#/foundation/records/Condition';
import { CollapsibleSectionHeader } from '#/ui/components/CollapsibleSectionHeader';
import { SectionHeader } from '#/ui/components/SectionHeader';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { TestIds } from '#/ui/testIds/TestIds';
import { AntecedentsList } from './AntecedentsList';
import { SectionPlaceholder, type FileSection } from './FileSections';

/**
 * Serves as the name of the section, the key of its row and the end of the header's test id, so a
 * change here also changes that test id.
 */
const NAME = 'antecedents';

interface Options {
  antecedents: FocusedLoad<Condition[]>;
  /** Test id of the header while there are no rows. */
  headerTestID?: string;
  emptyTestID: string;
}

/** The patient's antecedents as a section of a file, collapsed at first. */
export const useAntecedentsSection = ({ antecedents, headerTestID, emptyTestID }: Options): FileSection => {
  const { t } = useTranslation();
  // Kept in the hook and not in the header, so the section stays open when a reload swaps the
  // headers for a while.
  const [isExpanded, setIsExpanded] = useState(false);
  const label = t('patientRecord.antecedents.title');
  // Only a ready load gets the collapsible header and a row. In any other state there is nothing
  // to unfold, so the header is plain and the rows are empty. The whole list counts as a single
  // row.
  const hasRows = antecedents.status === 'ready';
  return {
    name: NAME,
    header: hasRows ? (
      <CollapsibleSectionHeader
        testID={`${TestIds.woundCareFileScreen.COLLAPSIBLE_SECTION_HEADER}${NAME}`}
        label={label}
        isExpanded={isExpanded}
        expandOrCollapseHeader={() => setIsExpanded(!isExpanded)}
      />
    ) : (
      <SectionHeader testID={headerTestID} label={label} />
    ),
    rows: hasRows ? [<AntecedentsList key={NAME} antecedents={antecedents.data} collapsed={!isExpanded} />] : [],
    placeholder: (
      <SectionPlaceholder source={antecedents} label={t('patientRecord.antecedents.listEmpty')} testID={emptyTestID} />
    ),
  };
};
