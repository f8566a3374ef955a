/*
 * Shows the variants of a navigation row: plain, unavailable offline, with extra content, as an
 * external link, loading, and without a press handler. The pressable rows share one handler that
 * shows a message.
 */
import { Text } from 'react-native';

import { showInfoMessage } from '#/foundation/feedback/messages';
import { IconType } from '#/foundation/theme/IconType';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { useStyles } from '#/ui/styles/useStyles';

const open = () => showInfoMessage('Pressed', 'The row leads somewhere');

/**
 * The useStyles call inside the markup is still a hook: it has to run on every render, so it can't
 * be moved into a condition.
 */
export const NavigationListItemSamples = () => (
  <>
    <NavigationListItem title="Zorgplan" icon={IconType.TASK} onPress={open} />
    <NavigationListItem title="Medicatieschema" icon={IconType.MEDICATION} onPress={open} unavailableOffline />
    <NavigationListItem title="Notities" icon={IconType.NOTE} onPress={open}>
      <Text style={useStyles().item.subText}>3 notities</Text>
    </NavigationListItem>
    <NavigationListItem title="Help op het web" onPress={open} isExternalLink />
    <NavigationListItem title="Loading" onPress={open} loading />
    <NavigationListItem title="Only informs" icon={IconType.HOME} />
  </>
);
