import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { TitleWithActions } from './TitleWithActions';

interface Props {
  headerText: string;
  /** Without it there is no pencil. */
  onPress?: () => void;
}

/** The title bar of what can be changed in a form. */
export const EditHeader = ({ headerText, onPress }: Props) => (
  <TitleWithActions
    headerText={headerText}
    rightIcon={IconType.PENCIL}
    rightAction={onPress}
    enabledRightIconColor={useColors().secondaryText}
  />
);
