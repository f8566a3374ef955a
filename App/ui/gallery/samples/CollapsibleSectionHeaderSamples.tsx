/*
 * Shows a section header together with the content it controls. The parent owns the expanded flag:
 * the header only asks for a toggle, and the value below is mounted only while expanded.
 */
import { useState } from 'react';

import { CollapsibleSectionHeader } from '#/ui/components/CollapsibleSectionHeader';
import { LabelAndValue } from '#/ui/components/LabelAndValue';

export const CollapsibleSectionHeaderSamples = () => {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <>
      <CollapsibleSectionHeader
        testID="gallery.section"
        label="Aandachtspunten"
        isExpanded={isExpanded}
        expandOrCollapseHeader={() => setIsExpanded(!isExpanded)}
      />
      {isExpanded && <LabelAndValue label="Allergie" value="Penicilline" />}
    </>
  );
};
