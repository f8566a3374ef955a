/*
 * Shows the latest values of a patient and leads from each one to its history. The load fills the
 * store, a selector reads the most recent observations from it, and these are merged with the
 * values of the open visit and grouped into rows. The rows therefore change both when the server
 * answers and when the visit changes. A press opens either the dedicated screen of a score or the
 * general details, and the add button leads to the form by way of addToVisit.
 */
import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { CREATE_PARAMETERS } from '#/core/accessRights/accessRightLists';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { selectVitalParameterTemplates } from '#/core/referenceData/observationTemplatesSelectors';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { findObservations } from '#/data/observation/observationAsyncThunks';
import { selectMostRecentVitalSignsObservations } from '#/data/observation/observationSelectors';
import {
  KATZ_SCORE_CODE,
  NORTON_SCORE_CODE,
  PAINAD_SCORE_CODE,
  URINE_INCONTINENCE_CODE,
} from '#/foundation/codes/observationCodes';
import { ObservationSet } from '#/foundation/codes/ObservationSet';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { IconType } from '#/foundation/theme/IconType';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { PatientPage } from '#/ui/components/PatientPage';
import { FreezeWhileUnfocused } from '#/ui/components/Freeze';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { useHasAccess } from '#/features/context/useHasAccess';
import { groupOverviewEntries, type OverviewGroup } from './groupOverviewEntries';
import { ObservationOverview } from './ObservationOverview';
import { useVisitValues } from './useVisitValues';

/** Scores open a history screen of their own. */
const HISTORY_SCREENS: Readonly<
  Record<string, typeof Screens.KATZ_OVERVIEW | typeof Screens.NORTON_OVERVIEW | typeof Screens.PAINAD_OVERVIEW>
> = {
  [URINE_INCONTINENCE_CODE]: Screens.KATZ_OVERVIEW,
  [KATZ_SCORE_CODE]: Screens.KATZ_OVERVIEW,
  [NORTON_SCORE_CODE]: Screens.NORTON_OVERVIEW,
  [PAINAD_SCORE_CODE]: Screens.PAINAD_OVERVIEW,
};

/** The latest value of each parameter and score, including those entered in the open visit and not saved yet. */
export const ObservationOverviewContainer = ({ route, navigation }: ScreenProps<'ObservationOverview'>) => {
  const { patientResourceId } = route.params;
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const canOpen = useCanOpen();
  // Without this right the title gets no action for adding; the values can still be read.
  const canAdd = useHasAccess(CREATE_PARAMETERS);
  const values = useVisitValues(patientResourceId);
  const addToVisit = useAddToVisit(patientResourceId);
  const templates = useAppSelector(selectVitalParameterTemplates);
  // The selector returns a function that takes the patient. It is called inside the memo below, so
  // the function itself is the dependency that signals new data.
  const findMostRecent = useAppSelector(selectMostRecentVitalSignsObservations);

  // Keeps its identity until the patient changes, so the hook isn't handed a new load function on
  // every render. unwrap turns a rejected thunk into a rejected promise; without it a failure
  // would look like a normal result.
  const load = useCallback(
    () => dispatch(findObservations({ patientId: patientResourceId, set: ObservationSet.BASIC })).unwrap(),
    [dispatch, patientResourceId],
  );
  const { status, isLoading, reload } = useFocusedLoad(load, { errorKey: ErrorMessageKey.GET_VITAL_PARAMETERS });

  // Undefined without an open visit. Taken out of values so that the memo depends on the list
  // alone, not on the whole object.
  const visitObservations = values?.vitalSignsObservations;
  const groups = useMemo(
    () =>
      groupOverviewEntries(
        ObservationUtil.mergeWithVisitObservations(findMostRecent(patientResourceId), templates, visitObservations),
      ),
    [findMostRecent, patientResourceId, templates, visitObservations],
  );

  const getOnPress = ({ key, observations }: OverviewGroup) => {
    // Undefined for a code without a screen of its own, which then goes on to the general details.
    // Two codes share the Katz screen, so rows for either of them open the same history.
    const history = HISTORY_SCREENS[key.code];
    if (history) {
      const open = canOpen(history);
      // If canOpen yields nothing for the screen, the row gets no handler and can't be pressed,
      // rather than falling back to the general details. visitResourceId is undefined when no
      // visit is open.
      return open && (() => open({ patientResourceId, visitResourceId: values?.visit.resourceId }));
    }
    // The first observation decides for the whole group whether the details are asked to show a
    // graph: it needs a numeric quantity and a start date. For blood pressure with two
    // observations, the second isn't looked at.
    const showGraph = ObservationUtil.hasValueQuantityAndStartDate(observations[0]);
    return () =>
      navigation.navigate(Screens.OBSERVATION_DETAILS, { patientResourceId, observationKey: key, showGraph });
  };
  // Navigation is passed as a callback, so addToVisit decides when the form opens, not the press
  // itself.
  const add = () => addToVisit(() => navigation.navigate(Screens.OBSERVATION_FORM, { patientResourceId }));

  return (
    <FreezeWhileUnfocused>
      <PatientPage patientResourceId={patientResourceId}>
        <TitleWithActions
          headerText={t('vitalParametersOverviewScreen.title')}
          rightIcon={IconType.ADD}
          rightAction={canAdd ? add : undefined}
        />
        <ObservationOverview
          groups={groups}
          getOnPress={getOnPress}
          status={status}
          isLoading={isLoading}
          onRefresh={reload}
        />
      </PatientPage>
    </FreezeWhileUnfocused>
  );
};
