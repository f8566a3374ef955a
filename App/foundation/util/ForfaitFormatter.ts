import type { Forfait } from '#/foundation/records/Forfait';

const NO_TYPE = 'NONE';

export const ForfaitFormatter = {
  /**
   * Returns "P" for palliative care, followed by the type of other care; "N" for neither; "?" when the types differ.
   */
  format: ({ palliativeCareRequestSummary, contractualCareRequestSummaries }: Forfait): string => {
    const [type = NO_TYPE, ...others] = new Set(
      (contractualCareRequestSummaries ?? []).map(({ contractualType }) => contractualType),
    );
    if (others.length > 0) {
      return '?';
    }
    return `${palliativeCareRequestSummary ? 'P' : ''}${type === NO_TYPE ? '' : type}`.trim() || 'N';
  },
};
