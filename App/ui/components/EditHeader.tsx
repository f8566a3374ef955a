import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { TitleWithActions } from './TitleWithActions';

interface Props {
  headerText: string;
  /** Without it, the pencil is hidden. */
  onPress?: () => void;
}

/** A title bar with a pencil that opens a form. */
export const EditHeader = ({ headerText, onPress }: Props) => (
  <TitleWithActions
    headerText={headerText}
    rightIcon={IconType.PENCIL}
    rightAction={onPress}
    enabledRightIconColor={useColors().secondaryText}
  />
);
