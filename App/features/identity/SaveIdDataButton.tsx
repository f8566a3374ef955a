/*
 * Checks an entry and goes back to the visit with the outcome as a route parameter. A press first
 * runs findEntryError; an entry that passes returns at once if the reading is delayed or the
 * number is the patient's known one, and otherwise goes through checkSsin inside whileSaving. The
 * validation isn't stored here: toIdentityValidation builds it, and VISIT_DETAIL receives it.
 */
import { useNavigation } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';

import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch } from '#/core/store/hooks';
import { checkSsin } from '#/data/patient/checkSsin';
import { useStoredPatient } from '#/data/patient/useStoredPatient';
import { hideFlashMessage } from '#/device/flashMessages';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorMessage, showErrorResponseMessage } from '#/foundation/feedback/messages';
import { whileSaving } from '#/foundation/feedback/saving';
import type { IdentityValidation } from '#/foundation/records/IdentityValidation';
import type { Visit } from '#/foundation/records/Visit';
import { Button } from '#/ui/components/Button';
import { useIsSaving } from '#/ui/components/useIsSaving';
import { TestIds } from '#/ui/testIds/TestIds';
import { findEntryError, toIdentityValidation, type IdentityEntry } from './identityEntry';

interface Props {
  openedVisit: Visit;
  entry: IdentityEntry;
  disabled?: boolean;
}

/** Checks the entered identity and returns to the visit, with the validation unless the number is somebody else's. */
export const SaveIdDataButton = ({ openedVisit, entry, disabled = false }: Props) => {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { patient, resourceId, date } = openedVisit;
  // The stored patient goes first, because the visit's own copy may lack a number that was saved
  // since.
  const { ssin: knownSsin } = useStoredPatient(patient.resourceId) ?? patient;

  const openVisit = (identityValidation?: IdentityValidation) => {
    navigation.navigate(
      Screens.VISIT_DETAIL,
      { visitResourceId: resourceId, date, identityValidation },
      // Returns to the open visit, which still has the nurse's input.
      { pop: true },
    );
  };

  const validate = async () => {
    const check = await dispatch(checkSsin({ patient, ssin: entry.ssin }));
    // Undefined if the thunk was rejected, but also if it succeeded without a result because the
    // app is locked. Both end below without a message or navigation.
    const result = checkSsin.fulfilled.match(check) ? check.payload : undefined;
    // The app may have been locked meanwhile, or the nurse has signed out.
    if (!result || !navigation.isFocused()) {
      return;
    }
    // A failure comes only with isPatient true: the number is accepted but couldn't be saved. The
    // user sees the message, and the visit still gets its validation.
    if (result.failure) {
      showErrorResponseMessage(ErrorMessageKey.UPDATE_PATIENT, result.failure);
    } else if (!result.isPatient) {
      showErrorMessage({ errorKey: ErrorMessageKey.FALSE_EID });
    }
    // With somebody else's number the visit opens too, after the error message, but without a
    // validation.
    openVisit(result.isPatient ? toIdentityValidation(entry) : undefined);
  };

  const handleSave = () => {
    MatomoTracker.trackEvent(AnalyticsCategories.IDENTIFICATION, AnalyticsActions.SAVE_MANUAL_EID);
    // Checked here as well, since disabled is optional and left to the parent.
    const errorKey = findEntryError(entry);
    if (errorKey) {
      showErrorMessage({ errorKey });
    } else if (entry.delayedIdReading || entry.ssin === knownSsin) {
      // A message would be about an earlier attempt.
      hideFlashMessage();
      // No request is needed: a delayed reading asks for no numbers on its screen, and a number
      // equal to the known one has nothing left to check.
      openVisit(toIdentityValidation(entry));
    } else {
      void whileSaving(validate);
    }
  };

  return (
    <Button
      testID={TestIds.identityValidation.SAVE_ID_DATA_BUTTON}
      styleType="fullWidth"
      title={t('continue')}
      disabled={disabled}
      loading={useIsSaving()}
      onPress={handleSave}
    />
  );
};
