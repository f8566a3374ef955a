import { Text } from 'react-native';

import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { shrinkToFit } from './shrinkToFit';

interface Props {
  title?: string;
  color?: string;
}

export const TabBarLabel = ({ title, color }: Props) => (
  // The key remounts the text for each title, so that its font size is fitted again.
  <Text key={title} testID={TestIds.tabView.TAB_LABEL} {...shrinkToFit} style={[useStyles().tabBar.text, { color }]}>
    {title}
  </Text>
);
