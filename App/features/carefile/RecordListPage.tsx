import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { MinimizedPatientHeader } from '#/ui/components/MinimizedPatientHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { useSafeArea } from '#/ui/components/useSafeArea';
import { useStyles } from '#/ui/styles/useStyles';

interface Props<Record> {
  patientResourceId: string;
  title: string;
  records: FocusedLoad<Record[]>;
  /** What the nurse reads when there are none; only the server can say so. */
  emptyText: string;
  emptyTestID?: string;
  failedText?: string;
  renderRecords: (records: Record[]) => ReactNode;
}

/** A page with one list of a patient's file, which is only read. */
export const RecordListPage = <Record,>({
  patientResourceId,
  title,
  records,
  emptyText,
  emptyTestID,
  failedText,
  renderRecords,
}: Props<Record>) => {
  const navigation = useNavigation();
  const { container } = useStyles();
  const { bottom } = useSafeArea();
  return (
    <View style={container.container}>
      <MinimizedPatientHeader patientResourceId={patientResourceId} onLeftIconToggle={() => navigation.goBack()} />
      <TitleWithActions headerText={title} />
      {records.status === 'ready' && (
        <ScrollView contentContainerStyle={[container.column, { paddingBottom: bottom }]}>
          {renderRecords(records.data)}
        </ScrollView>
      )}
      {records.status === 'failed' && <LoadFailed message={failedText} onRetry={records.reload} />}
      {(records.status === 'loading' || records.status === 'empty') && (
        <ListEmptyComponent testID={emptyTestID} loading={records.status === 'loading'} label={emptyText} />
      )}
    </View>
  );
};
