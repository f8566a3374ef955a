/*
 * Shows the sync screen: on top, if the configuration enables it, the block that starts a sync,
 * then what is still waiting to be sent, then what the server refused. The lists come straight
 * from the store, so a row disappears once its change leaves the queue or its failure is
 * dismissed. Changes are drawn through `QueueObjectListItem`, which works out their texts, whereas
 * unsent files go directly to `ChangeRow`.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Config } from '#/core/config/Config';
import { useAppDispatch, useAppSelector } from '#/core/store/hooks';
import { failureDismissed } from '#/data/outbox/syncActions';
import { selectFailedQueueEntries, selectOfflineQueue, selectUnsentFiles } from '#/data/outbox/syncSelectors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { Divider } from '#/ui/components/Divider';
import { LogoHeader } from '#/ui/components/LogoHeader';
import { TitleWithActions } from '#/ui/components/TitleWithActions';
import { useStyles } from '#/ui/styles/useStyles';
import { ChangeRow } from './ChangeRow';
import { QueueObjectListItem } from './QueueObjectListItem';
import { revertChange } from './revertChange';
import { StartSync } from './StartSync';

interface SectionProps {
  title: string;
  /**
   * Passed in rather than derived from the children, because a section can combine lists and hold
   * a hint as well.
   */
  count: number;
  children: ReactNode;
}

/**
 * The title is trimmed so that a translation ending in a space doesn't leave two before the count.
 */
const Section = ({ title, count, children }: SectionProps) => (
  <>
    <Text role="heading" style={[useStyles().text.value, styles.heading]}>{`${title.trim()} ${count}`}</Text>
    {children}
  </>
);

/** What the nurse has done that the server doesn't have yet, and what it refused. */
export const ManualSync = () => {
  const { t } = useTranslation();
  const { container, text } = useStyles();
  const dispatch = useAppDispatch();
  // Changes and files wait in separate lists but share one heading: 3 changes and 2 files give a
  // count of 5.
  const queue = useAppSelector(selectOfflineQueue);
  const files = useAppSelector(selectUnsentFiles);
  const failures = useAppSelector(selectFailedQueueEntries);
  // Deleting means something else in each section. A waiting change is undone through
  // `revertChange`, and gets no callback once it `hasLeft`; unsent files have none at all. A
  // refused change is dismissed by the id of its queue object. Spreading the entry passes its
  // error and entered values along, which is what makes its row a refused one.
  return (
    <View style={container.container}>
      <LogoHeader canGoBack />
      <TitleWithActions headerText={t('syncScreen.title')} />
      <ScrollView contentContainerStyle={[container.column, styles.content]}>
        {Config.ENABLE_SYNC && (
          <>
            <StartSync />
            <Divider />
          </>
        )}
        <Section title={t('syncScreen.amountOfItems')} count={queue.length + files.length}>
          {queue.map(change => (
            <QueueObjectListItem
              key={change.id}
              queueObject={change}
              onDelete={change.hasLeft ? undefined : () => void dispatch(revertChange(change))}
            />
          ))}
          {files.map(({ id, attachment }) => (
            <ChangeRow key={id} title={t('syncScreen.sendFile')} name={attachment.fileName} />
          ))}
        </Section>
        <Divider />
        <Section title={t('syncScreen.amountOfFailedItems')} count={failures.length}>
          {failures.length > 0 && <Text style={[text.value, styles.hint]}>{t('syncScreen.failedItemsHint')}</Text>}
          {failures.map(entry => (
            <QueueObjectListItem
              key={entry.queueObject.id}
              {...entry}
              onDelete={() => dispatch(failureDismissed(entry.queueObject.id))}
            />
          ))}
        </Section>
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  content: { paddingBottom: LayoutConstants.SPACING.L },
  heading: { ...Typography.fontStyleHeader4, fontWeight: 'bold', padding: LayoutConstants.SPACING.M },
  hint: { paddingHorizontal: LayoutConstants.SPACING.M, paddingBottom: LayoutConstants.SPACING.M },
});
