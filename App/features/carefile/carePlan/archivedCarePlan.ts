/*
 * Keeps the test for an archived care plan beside the message that is shown instead of editing it.
 */
import { CarePlanStatus } from '#/foundation/codes/CarePlanStatus';
import { showErrorMessage } from '#/foundation/feedback/messages';
import type { CarePlan } from '#/foundation/records/CarePlan';
import { i18n } from '#/localisation/i18n';

export const isArchived = ({ status }: CarePlan): boolean => status === CarePlanStatus.ARCHIVED;

/**
 * Reads `i18n` directly, since a plain function can't call the translation hook.
 */
export const showArchivedMessage = (): void =>
  showErrorMessage({ message: i18n.t('carePlanScreen.carePlanDetail.fab.disabledMessage') });
