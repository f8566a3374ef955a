import { useState } from 'react';
import { View } from 'react-native';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { correctVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { useRefreshedVisit } from '#/features/visit/useRefreshedVisit';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { Spinner } from '#/ui/components/Spinner';
import { useStyles } from '#/ui/styles/useStyles';
import { EditVisitForm } from './EditVisitForm';

/** Changes a visit of the nurse's own worklist, with or without a connection. */
export const EditVisitFormContainer = ({ route, navigation }: ScreenProps<'EditVisitForm'>) => {
  const { visitResourceId } = route.params;
  const { container } = useStyles();
  const dispatch = useAppDispatch();
  const isRefreshing = useRefreshedVisit(visitResourceId);
  const stored = useAppSelector(state => selectVisit(state, { visitResourceId }));
  // Kept here, since a merge removes the visit from the store before the form closes.
  const [visit, setVisit] = useState(stored);
  if (stored && stored !== visit) {
    setVisit(stored);
  }

  // The office may have planned it again since.
  if (visit && (VisitUtil.isVisitPlanned(visit) || !isRefreshing)) {
    return (
      <EditVisitForm
        visit={visit}
        save={(edited, originalVisit) => dispatch(correctVisit({ visit: edited, originalVisit })).unwrap()}
      />
    );
  }
  return isRefreshing ? (
    <View style={container.container}>
      <LogoHeader canGoBack />
      <Spinner />
    </View>
  ) : (
    <EmptyNotFoundContent messageKey="visitDetailScreen.visitNotFound" onBackButtonToggle={() => navigation.goBack()} />
  );
};
