import type { ReactNode } from 'react';
import type { AccessRight } from '#/core/accessRights/AccessRight';
import { useHasAccess } from '#/features/context/useHasAccess';

interface Props {
  checkList?: readonly AccessRight[];
  /** Whether all of the rights are needed, or any of them. */
  operation?: 'AND' | 'OR';
  children: ReactNode;
}

/** Renders its children only if the nurse has these rights for the selected patient. */
export const VisibleWhenPatientAccess = ({ checkList, operation, children }: Props) =>
  useHasAccess(checkList, operation) ? children : null;
