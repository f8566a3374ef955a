/*
 * Joins the loaded history of a parameter with the values entered in the visit, and shows the
 * result as a list or, with showGraph, as a graph and a list in tabs. Both views get the same
 * merged observations, while the list also gets the history object for paging and refreshing.
 * Pressing a value or the add button opens the form screen, which calls back after saving so that
 * the history is fetched again.
 */
import { useCallback, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { CREATE_PARAMETERS, UPDATE_PARAMETERS } from '#/core/accessRights/accessRightLists';
import type { ScreenProps } from '#/core/navigation/routes';
import { Screens } from '#/core/navigation/Screens';
import { BLOOD_PRESSURE_CODES, isBloodPressureCode } from '#/foundation/codes/observationCodes';
import type { Observation } from '#/foundation/records/Observation';
import { IconType } from '#/foundation/theme/IconType';
import { ObservationFormatter } from '#/foundation/util/ObservationFormatter';
import { ObservationUtil } from '#/foundation/util/ObservationUtil';
import { PatientPage } from '#/ui/components/PatientPage';
import { TabPages, type TabPage } from '#/ui/components/TabPages';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useConnection } from '#/ui/components/useConnection';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { useHasAccess } from '#/features/context/useHasAccess';
import { ObservationDetailsGraphContainer } from './ObservationDetailsGraphContainer';
import { ObservationDetailsOverview } from './ObservationDetailsOverview';
import { useObservationDetail } from './useObservationDetail';
import { useVisitValues } from './useVisitValues';

const GRAPH_TAB = 'graph';

/** The history of one parameter, or of both blood pressure values. */
export const ObservationDetailsContainer = ({ route, navigation }: ScreenProps<'ObservationDetails'>) => {
  const { patientResourceId, observationKey, showGraph } = route.params;
  const { t } = useTranslation();
  const { flexContainer } = useStyles();
  const { doWhenOnline } = useConnection();
  const canAdd = useHasAccess(CREATE_PARAMETERS);
  const canChange = useHasAccess(UPDATE_PARAMETERS);
  const values = useVisitValues(patientResourceId);
  const addToVisit = useAddToVisit(patientResourceId);
  const [selected, setSelected] = useState(GRAPH_TAB);

  const isBloodPressure = isBloodPressureCode(observationKey.code);
  // Either a single code or the constant pair. The pair keeps its identity between renders, so it
  // doesn't make the memo below run again.
  const codes = isBloodPressure ? BLOOD_PRESSURE_CODES : observationKey.code;
  const history = useObservationDetail(patientResourceId, codes);
  const { observationDetails, isAnswered, hasFailed, fetchDetail } = history;
  const visitObservations = values?.vitalSignsObservations;
  // Merges code by code, starting from the loaded history. For blood pressure, the result for the
  // first code is the input for the second, so both end up in one list. observationKey names only
  // one code, which is why it is copied with the code replaced.
  const observations = useMemo(
    () =>
      [codes]
        .flat()
        .reduce<Observation[]>(
          (merged, code) =>
            ObservationUtil.mergeHistoryWithVisitObservations({ ...observationKey, code }, merged, visitObservations),
          observationDetails,
        ),
    [codes, observationKey, observationDetails, visitObservations],
  );

  // Without an observation, the form starts a new value; with one or an array, it opens those. The
  // identity is kept stable because change, and with it the press handler of the list, depends on
  // it.
  const openForm = useCallback(
    (observation?: Observation | Observation[]) =>
      navigation.navigate(Screens.OBSERVATION_DETAILS_FORM, {
        patientResourceId,
        observationKey,
        observation,
        // The form calls this before it leaves, so the request has already begun when this screen
        // is visible again.
        onSaved: () => void fetchDetail(true),
      }),
    [navigation, patientResourceId, observationKey, fetchDetail],
  );
  const change = useCallback(
    (observation: Observation | Observation[]) => doWhenOnline(() => openForm(observation)),
    [doWhenOnline, openForm],
  );
  // Opens what the visit already holds for this parameter rather than starting another value. For
  // a single code, only the first match is used; if there is none, entered[0] is undefined and the
  // form begins empty.
  const add = () => {
    const entered = (visitObservations ?? []).filter(({ code }) => [codes].flat().includes(code[0]?.code ?? ''));
    openForm(isBloodPressure ? ObservationUtil.orderBloodPressure(entered) : entered[0]);
  };

  // Built before the graph tab, which reuses its content when there is nothing to plot.
  const overview: TabPage = {
    key: 'overview',
    title: t('vitalParametersDetailScreen.overview'),
    content: (
      <ObservationDetailsOverview
        history={history}
        observations={observations}
        onPress={canChange ? change : undefined}
      />
    ),
  };
  const graph: TabPage = {
    key: GRAPH_TAB,
    title: t('vitalParametersDetailScreen.graph'),
    // Without values, the overview says why there are none.
    content:
      observations.length > 0 ? (
        <ObservationDetailsGraphContainer history={observations} loading={!isAnswered && !hasFailed} />
      ) : (
        overview.content
      ),
  };

  // Without the right to create, the title gets no add action. Without showGraph there are no
  // tabs, and the selected key has no effect.
  return (
    <PatientPage patientResourceId={patientResourceId}>
      <TitleWithActions
        headerText={ObservationFormatter.formatTitle(observationKey)}
        rightIcon={IconType.ADD}
        rightAction={canAdd ? () => doWhenOnline(() => addToVisit(add)) : undefined}
      />
      <View testID={TestIds.vitalParameterDetailScreen.TAB_VIEW} style={flexContainer}>
        {showGraph ? (
          <TabPages pages={[graph, overview]} selected={selected} onSelect={setSelected} />
        ) : (
          overview.content
        )}
      </View>
    </PatientPage>
  );
};
