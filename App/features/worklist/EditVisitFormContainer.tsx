import { useState } from 'react';

import type { ScreenProps } from '#/core/navigation/routes';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { correctVisit } from '#/data/workList/workListAsyncThunks';
import { selectVisit } from '#/data/workList/workListSelectors';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { useRefreshedVisit } from '#/features/visit/useRefreshedVisit';
import { EditVisitForm } from './EditVisitForm';

/** Changes a visit of the nurse's own worklist, with or without a connection. */
export const EditVisitFormContainer = ({ route, navigation }: ScreenProps<'EditVisitForm'>) => {
  const { visitResourceId } = route.params;
  const dispatch = useAppDispatch();
  useRefreshedVisit(visitResourceId);
  const stored = useAppSelector(state => selectVisit(state, { visitResourceId }));
  // Kept here, since a merge removes the visit from the store before the form closes.
  const [visit, setVisit] = useState(stored);
  if (stored && stored !== visit) {
    setVisit(stored);
  }

  return visit ? (
    <EditVisitForm
      visit={visit}
      save={edited => dispatch(correctVisit({ visit: edited, originalVisit: visit })).unwrap()}
    />
  ) : (
    <EmptyNotFoundContent messageKey="visitDetailScreen.visitNotFound" onBackButtonToggle={() => navigation.goBack()} />
  );
};
