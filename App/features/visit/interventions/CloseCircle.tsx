import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { StatusCircle, type StatusCircleProps } from './StatusCircle';

/** Marks a care act as not executed. */
export const CloseCircle = (props: StatusCircleProps) => (
  <StatusCircle {...props} icon={IconType.CLOSE} checkedColor={useColors().error} />
);
