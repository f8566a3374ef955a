import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, View } from 'react-native';
import { ifFound } from '#/core/http/ifFound';
import type { ScreenProps } from '#/core/navigation/routes';
import { PractitionerRoleAPI } from '#/data/practitionerRole/PractitionerRoleAPI';
import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { getErrorMessage } from '#/foundation/feedback/getErrorMessage';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { ScreenHeader } from '#/ui/components/ScreenHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useFocusedLoad } from '#/ui/components/useFocusedLoad';
import { useStyles } from '#/ui/styles/useStyles';
import { ColleagueDetails } from './ColleagueDetails';

export const ColleagueDetailsContainer = ({ navigation, route }: ScreenProps<'ColleagueDetails'>) => {
  const { colleagueId, patientId } = route.params;
  const { t } = useTranslation();
  const { container } = useStyles();
  const load = useCallback(
    (signal: AbortSignal) => ifFound(PractitionerRoleAPI.findById(colleagueId, signal)),
    [colleagueId],
  );
  const { status, data, reload } = useFocusedLoad(load);
  return (
    <View style={container.container}>
      <ScreenHeader patientResourceId={patientId} onBack={() => navigation.goBack()} />
      <TitleWithActions headerText={t('colleagueContactScreen.title')} />
      {status === 'failed' ? (
        <LoadFailed message={getErrorMessage(ErrorMessageKey.GET_COLLEAGUE)} onRetry={reload} />
      ) : (
        <ScrollView contentContainerStyle={[container.column, container.listContent]}>
          <ColleagueDetails loading={status === 'loading'} colleague={data} />
        </ScrollView>
      )}
    </View>
  );
};
