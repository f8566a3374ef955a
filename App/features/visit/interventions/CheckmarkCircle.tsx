import { IconType } from '#/foundation/theme/IconType';
import { useColors } from '#/foundation/theme/useColors';
import { StatusCircle, type StatusCircleProps } from './StatusCircle';

/** Marks what was done. */
export const CheckmarkCircle = (props: StatusCircleProps) => (
  <StatusCircle {...props} icon={IconType.CHECKMARK} checkedColor={useColors().primary} />
);
