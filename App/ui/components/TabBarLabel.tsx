import { Text } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { shrinkToFit } from './shrinkToFit';

interface Props {
  title?: string;
  /** The tab bar's choice for an active or another tab. */
  color?: string;
}

export const TabBarLabel = ({ title, color }: Props) => (
  // Keyed by the title, because each title is fitted anew.
  <Text key={title} testID={TestIds.tabView.TAB_LABEL} {...shrinkToFit} style={[useStyles().tabBar.text, { color }]}>
    {title}
  </Text>
);
