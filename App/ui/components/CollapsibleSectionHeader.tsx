import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from './Pressable';
import { SectionHeader } from './SectionHeader';

interface Props {
  label?: string;
  isExpanded?: boolean;
  /** Asks the owner, who keeps which sections are open. */
  expandOrCollapseHeader?: () => void;
  testID?: string;
}

/** A section's title row that opens and closes the section wherever it is pressed. */
export const CollapsibleSectionHeader = ({ label, isExpanded = false, expandOrCollapseHeader, testID }: Props) => (
  // The chevron is the button that a screen reader and the keyboard find; the row only makes it easier to hit.
  <Pressable accessible={false} tabIndex={-1} onPress={expandOrCollapseHeader}>
    <SectionHeader
      label={label}
      testID={testID}
      icon={isExpanded ? IconType.CHEVRON_UP : IconType.CHEVRON_DOWN}
      iconSize={LayoutConstants.ICON_SIZE.XXS}
      iconAction={expandOrCollapseHeader}
    />
  </Pressable>
);
