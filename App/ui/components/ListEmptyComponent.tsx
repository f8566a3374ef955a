import {
  ActivityIndicator,
  ScrollView,
  StyleSheet,
  Text,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { TestIds } from '#/ui/testIds/TestIds';
import { RefreshControl } from './RefreshControl';

interface Props {
  label?: string;
  loading?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** The body of a list without rows: it scrolls, so that it can be pulled to refresh too. */
export const ListEmptyComponent = ({
  label = '',
  loading = false,
  refreshing = false,
  onRefresh,
  containerStyle,
  textStyle,
  testID = '',
}: Props) => {
  const colors = useColors();
  const message = loading ? (
    <ActivityIndicator testID={`${TestIds.listEmptyComponent.LOADING}${testID}`} size="large" color={colors.primary} />
  ) : (
    <Text
      testID={`${TestIds.listEmptyComponent.LABEL}${testID}`}
      style={[styles.label, { color: colors.text }, textStyle]}
    >
      {label}
    </Text>
  );
  return (
    <ScrollView
      testID={testID}
      contentContainerStyle={[styles.content, containerStyle]}
      refreshControl={onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
    >
      {!refreshing && message}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: LayoutConstants.SPACING.L },
  label: { ...Typography.fontStyleBase, textAlign: 'center' },
});
