/*
 * Shows the form for a new visit of one patient, creates the visit, and decides what the nurse
 * sees next. After a successful save the form closes, and either a message appears or the new
 * visit opens. When creating fails, the form stays open with an error message. Because saving
 * takes time, she may have left the form before it ends, and the steps after it take that into
 * account.
 */
import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AnalyticsActions } from '#/core/analytics/AnalyticsActions';
import { AnalyticsCategories } from '#/core/analytics/AnalyticsCategories';
import { MatomoTracker } from '#/core/analytics/MatomoTracker';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { useAppDispatch, useAppStore } from '#/core/store/hooks';
import { selectUserLanguage, selectUserProfile } from '#/core/user/userSelectors';
import { ExecutedLocationService } from '#/data/location/ExecutedLocationService';
import { openVisit } from '#/data/workList/openVisit';
import { createVisit } from '#/data/workList/workListAsyncThunks';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { showErrorResponseMessage, showInfoMessage } from '#/foundation/feedback/messages';
import { createVisitValidation, defaultVisitCreateRequest, type Visit } from '#/foundation/records/Visit';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import { DateUtil } from '#/foundation/util/DateUtil';
import { FormContainer } from '#/ui/forms/FormContainer';
import { useSelectedPatient } from '#/features/context/PatientContext';
import { VisitFormatter } from '#/features/visit/careAddress/VisitFormatter';
import { planVisit } from './planVisit';
import { VisitForm } from './VisitForm';

export const CreateVisitFormContainer = ({ navigation, route }: ScreenProps<'CreateVisitForm'>) => {
  const { patient, identityValidation, patientPhoto, shouldOpenVisit = false } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { getState } = useAppStore();
  // The function runs only for the first render. The date and time are therefore those at which
  // the form was opened, and don't move on while she fills it in.
  const [defaultValues] = useState(() => {
    const now = new Date();
    return defaultVisitCreateRequest(
      patient,
      selectUserLanguage(getState()),
      DateFormatter.formatToInternationalDate(now),
      DateFormatter.formatTime(now),
      selectUserProfile(getState())?.practitionerRole,
    );
  });

  useSelectedPatient(patient.resourceId);

  /** Closes the form. Returns false when the nurse has already left it. */
  const leave = (): boolean => {
    // The form is looked up by its key, which stands for this one opening of the screen and not
    // for the screen in general.
    const { key, routes, routeNames } = navigation.getState();
    if (!routes.some(open => open.key === route.key)) {
      return false;
    }
    const isInMore = shouldOpenVisit && routeNames.includes(Screens.MORE);
    // The visit opens in another tab, so the stack of this one is reset.
    const action = isInMore ? StackActions.popToTop() : { ...StackActions.pop(), source: route.key };
    // `target` sends the action to the stack that holds this form, even if she is in another one
    // by now. Together with `source`, it removes this form and not a screen that was opened on top
    // of it.
    navigation.dispatch({ ...action, target: key });
    return true;
  };

  // An identity check of today says nothing about a later day.
  const open = (visit: Visit) => openVisit(visit, DateUtil.isDateInFuture(visit.date) ? undefined : identityValidation);

  // A location that is already filled in is kept, and nothing is looked up for it.
  const findMissing = async ({ patient: visited, date, location }: Visit) =>
    location
      ? {}
      : { location: await dispatch(ExecutedLocationService.findAutomaticLocation({ patient: visited, date })) };

  const save = async (visit: Visit) => {
    let created: Visit;
    try {
      // `unwrap` turns a rejected thunk into an exception. Without it, the dispatch would also
      // resolve after a failure, and the `catch` below wouldn't see it.
      created = await dispatch(planVisit({ visit, save: planned => dispatch(createVisit(planned)).unwrap() }));
    } catch (failure) {
      showErrorResponseMessage(ErrorMessageKey.CREATE_VISIT, failure);
      // Skips the event and the closing, so that she can try again with what she has entered.
      return;
    }
    MatomoTracker.trackEvent(AnalyticsCategories.VISIT, AnalyticsActions.CREATE_VISIT);
    // Comes before `open`, so that the stack is tidied up before the visit appears. The result is
    // needed below: the message is shown even if she has left the form, but the visit doesn't open
    // on top of what she is doing now.
    const wasOpen = leave();
    if (!shouldOpenVisit) {
      showInfoMessage(t('visitForm.toastMessage'), VisitFormatter.formatCreatedMessage(created));
    } else if (wasOpen) {
      open(created);
    }
  };

  return (
    // `Visit`, although the form lacks its id and version: the server adds them.
    <FormContainer<Visit>
      showEidConnection
      title={t('visitForm.newVisit')}
      defaultValues={defaultValues}
      place={{ form: `visit.${patient.resourceId}` }}
      schema={createVisitValidation}
      findMissing={findMissing}
      onSubmit={save}
    >
      <VisitForm patient={patient} patientPhoto={patientPhoto} />
    </FormContainer>
  );
};
