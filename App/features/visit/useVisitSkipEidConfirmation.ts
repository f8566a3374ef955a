/*
 * Hands back a wrapper around a save: it runs the save at once when the form's identity validation
 * counts as read by eID, and otherwise leaves it to an alert, whose confirm button runs it.
 */
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';

import { useAppSelector } from '#/core/store/hooks';
import { selectCovidFeatureFlag } from '#/core/tenant/tenantInfoSelectors';
import { showAlertWithButtons } from '#/foundation/feedback/alerts';
import type { Visit } from '#/foundation/records/Visit';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { VisitIdentityValidator } from './identity/VisitIdentityValidator';

/** Asks before a visit is executed without proof of who the patient is. Must be used inside the visit form. */
export const useVisitSkipEidConfirmation = () => {
  const { t } = useTranslation();
  const { getValues } = useFormContext();
  const isWaived = useAppSelector(selectCovidFeatureFlag);

  const saveVisitWithAdditionalChecks = (save: () => void) => {
    // Read at the press, so that a card read since the last render counts.
    const visit = getValues() as Visit;
    if (IdentityValidationUtil.isEidRead(visit.identityValidation)) {
      return save();
    }

    // It has no `onPress`, so cancelling doesn't reach `save`.
    const cancel = { text: t('cancel') };
    const confirm = { text: t('confirm'), onPress: save };
    // With the flag on, a third button starts reading the card; `save` isn't passed to it.
    if (isWaived) {
      showAlertWithButtons(t('visitTabScreen.dialog.covid.title'), t('visitTabScreen.dialog.covid.message'), [
        cancel,
        { text: t('visitTabScreen.readEidButtonText'), onPress: () => VisitIdentityValidator.readCard(visit) },
        confirm,
      ]);
    } else {
      showAlertWithButtons(t('visitTabScreen.dialog.noEidRead.title'), t('visitTabScreen.dialog.noEidRead.message'), [
        cancel,
        confirm,
      ]);
    }
  };
  return { saveVisitWithAdditionalChecks };
};
