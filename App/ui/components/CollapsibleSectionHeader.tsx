import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from './Pressable';
import { SectionHeader } from './SectionHeader';

interface Props {
  label?: string;
  isExpanded?: boolean;
  /** Must change `isExpanded`. */
  expandOrCollapseHeader?: () => void;
  testID?: string;
}

/** A section header that toggles its section wherever it is pressed. */
export const CollapsibleSectionHeader = ({ label, isExpanded = false, expandOrCollapseHeader, testID }: Props) => (
  // Screen readers and keyboards use the chevron; the row only makes the touch area larger.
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
