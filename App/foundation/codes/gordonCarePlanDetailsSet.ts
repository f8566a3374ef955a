/** `linkId`s of the Gordon questions whose latest answers the care plan's details show. */
export const GORDON_CARE_PLAN_DETAILS_SET: readonly string[] = ['13', '26', '27', '31', '38', '129'];
