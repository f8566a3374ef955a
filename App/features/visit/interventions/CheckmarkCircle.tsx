import { IconType } from '#/foundation/theme/IconType';
import { StatusCircle, type StatusCircleProps } from './StatusCircle';

/** Marks what was done. */
export const CheckmarkCircle = (props: StatusCircleProps) => <StatusCircle {...props} icon={IconType.CHECKMARK} />;
