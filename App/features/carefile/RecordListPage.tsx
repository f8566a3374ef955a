import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import type { IconType } from '#/foundation/theme/IconType';
import { ListEmptyComponent } from '#/ui/components/ListEmptyComponent';
import { LoadFailed } from '#/ui/components/LoadFailed';
import { PatientPage } from '#/ui/components/PatientPage';
import { RefreshControl } from '#/ui/components/RefreshControl';
import { useConnection } from '#/ui/components/useConnection';
import type { FocusedLoad } from '#/ui/components/useFocusedLoad';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props<Record> {
  patientResourceId: string;
  title: string;
  records: FocusedLoad<Record[]>;
  /** Shown when the server answers that there are none. */
  emptyText: string;
  emptyIcon: IconType;
  emptyTestID?: string;
  failedText?: string;
  /** Whether pulling the list down reloads it. */
  refreshable?: boolean;
  renderRecords: (records: Record[]) => ReactNode;
}

/** A page with one read-only list of a patient's file. */
export const RecordListPage = <Record,>({
  patientResourceId,
  title,
  records,
  emptyText,
  emptyIcon,
  emptyTestID,
  failedText,
  refreshable = false,
  renderRecords,
}: Props<Record>) => {
  const { container } = useStyles();
  const { doWhenOnline } = useConnection();
  const refresh = { refreshing: records.isLoading, onRefresh: () => doWhenOnline(records.reload) };
  return (
    <PatientPage patientResourceId={patientResourceId} title={title}>
      {records.status === 'ready' && (
        <ScrollView
          contentContainerStyle={container.column}
          refreshControl={
            refreshable ? <RefreshControl testID={TestIds.listEmptyComponent.LOADING} {...refresh} /> : undefined
          }
        >
          {renderRecords(records.data)}
        </ScrollView>
      )}
      {records.status === 'failed' && <LoadFailed message={failedText} onRetry={records.reload} />}
      {(records.status === 'loading' || records.status === 'empty') && (
        <ListEmptyComponent
          testID={emptyTestID}
          loading={records.status === 'loading'}
          icon={emptyIcon}
          label={emptyText}
          {...(refreshable && records.status === 'empty' && refresh)}
        />
      )}
    </PatientPage>
  );
};
