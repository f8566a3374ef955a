import { useContext, type ReactNode } from 'react';
import type { AccessRight } from '#/core/accessRights/AccessRight';
import { AccessRightUtil } from '#/core/accessRights/AccessRightUtil';
import { PatientContext } from '#/features/context/PatientContext';

interface Props {
  checkList?: readonly AccessRight[];
  /** Whether all of the rights are needed, or any of them. */
  operation?: 'AND' | 'OR';
  children: ReactNode;
}

/** Renders its children only if the nurse has these rights for the selected patient. */
export const VisibleWhenPatientAccess = ({ checkList, operation, children }: Props) =>
  AccessRightUtil.hasAccess(useContext(PatientContext).accessRights, checkList, operation) ? children : null;
