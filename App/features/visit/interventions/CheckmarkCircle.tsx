import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { StatusCircle, type StatusCircleProps } from './StatusCircle';

/** Marks a care act as executed. */
export const CheckmarkCircle = (props: StatusCircleProps) => (
  <StatusCircle {...props} icon={IconType.CHECKMARK} checkedColor={useColors().primary} />
);
