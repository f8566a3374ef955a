import type { AccessRight } from '#/core/accessRights/AccessRight';
import { useFocusedLoad, type FocusedLoadOptions } from '#/ui/components/useFocusedLoad';
import { useHasAccess } from '#/features/context/useHasAccess';

/** `useFocusedLoad` for a part of a patient's file. Sends no request if the nurse may not see that part. */
export const useFileLoad = <Item>(
  checkList: readonly AccessRight[],
  load: (signal: AbortSignal) => Promise<Item>,
  options?: FocusedLoadOptions,
) => useFocusedLoad(useHasAccess(checkList) ? load : undefined, options);
