/**
 * Tells whether a resource forbids a visit action: the presence of the key counts, whatever its
 * value, and without a map nothing is forbidden.
 */
type VisitAction = 'VISIT_UPDATE' | 'VISIT_RESET' | 'VISIT_CANCEL' | 'VISIT_DELETE';

export const ActionResourceUtil = {
  isActionDisallowed: ({ disallowedActions }: { disallowedActions?: object }, action: VisitAction): boolean =>
    Object.hasOwn(disallowedActions ?? {}, action),
};
