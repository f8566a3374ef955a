import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { StatusCircle, type StatusCircleProps } from './StatusCircle';

interface Props extends StatusCircleProps {
  checkedBackgroundColor?: string;
  checkedMarkColor?: string;
}

/** Marks what wasn't done. */
export const CloseCircle = ({ size = LayoutConstants.ICON_SIZE.REGULAR, checkedBackgroundColor, ...props }: Props) => {
  const colors = useColors();
  return (
    <StatusCircle
      {...props}
      icon={IconType.CLOSE}
      size={size}
      checkedBackgroundColor={checkedBackgroundColor ?? colors.error}
    />
  );
};
