import { NavigationService } from '#/core/navigation/NavigationService';
import { Screens } from '#/core/navigation/Screens';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Visit } from '#/foundation/records/Visit';

/** Opens the visit from any tab. Without an `identityValidation`, it keeps its own. */
export const openVisit = (
  { resourceId, date }: Pick<Visit, 'resourceId' | 'date'>,
  identityValidation?: IdentityValidation,
): void =>
  NavigationService.navigate(Screens.WORKLIST_STACK_NAVIGATOR, {
    screen: Screens.VISIT_DETAIL,
    params: { visitResourceId: resourceId, date, identityValidation },
  });
