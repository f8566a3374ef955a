/*
 * Loads one visit by its id and hands it to the edit form as soon as it is there. Until then the
 * screen shows a spinner, a not-found page if the load came back empty, or a message with a retry
 * if it failed.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';

import { ifFound } from '#/core/http/ifFound';
import type { ScreenProps } from '#/core/navigation/routes';
import { VisitAPI } from '#/data/workList/VisitAPI';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { Spinner } from '#/ui/components/Spinner';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { EmptyNotFoundContent } from '#/features/patient/EmptyNotFoundContent';
import { EditVisitForm } from './EditVisitForm';

/** Edits a colleague's visit directly on the server, since it isn't part of the nurse's stored worklist. */
export const EditColleagueVisitFormContainer = ({ route, navigation }: ScreenProps<'EditColleagueVisitForm'>) => {
  const { visitResourceId } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  // The function changes only with the id, so a hook that depends on it doesn't see a new loader
  // at each render.
  const load = useCallback(
    (signal: AbortSignal) => ifFound(VisitAPI.findById(visitResourceId, signal)),
    [visitResourceId],
  );
  const { status, data: visit, reload } = useFocusedLoad(load, { isForm: true });

  // Tested before `status`: as long as there is a visit the form stays mounted, whatever a reload
  // reports.
  if (visit) {
    // With `isDirect`, the form itself forgets the visit summaries after saving, which the
    // worklist's thunks do otherwise.
    return <EditVisitForm visit={visit} save={VisitAPI.update} isDirect />;
  }
  if (status === 'empty') {
    return (
      <EmptyNotFoundContent
        messageKey="visitDetailScreen.visitNotFound"
        onBackButtonToggle={() => navigation.goBack()}
      />
    );
  }
  return (
    <View style={container.container}>
      <LogoHeader canGoBack />
      {status === 'failed' ? (
        <LoadFailed message={t('errorMessages.visitApi.getVisits.message')} onRetry={reload} />
      ) : (
        <Spinner testID={TestIds.visitForm.SPINNER} />
      )}
    </View>
  );
};
