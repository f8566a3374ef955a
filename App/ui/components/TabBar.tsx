import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Colors } from '#/foundation/theme/Colors';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { growWithText } from '#/ui/styles/growWithText';
import { useStyles } from '#/ui/styles/useStyles';
import { Pressable } from './Pressable';
import { TabBarLabel } from './TabBarLabel';

export interface TabBarItem {
  key: string;
  title: string;
  /** Undefined until it is known. */
  count?: number;
  countTestID?: string;
}

interface Props {
  tabs: TabBarItem[];
  /** Index of the selected tab. */
  index: number;
  onPress: (index: number) => void;
}

const { SPACING, TOUCH_SIZE } = LayoutConstants;
const HEIGHT = growWithText(TOUCH_SIZE);
const COUNT_HEIGHT = growWithText(22);
const MAX_EQUAL_TABS = 2;

/** Two tabs share the width. More tabs are as wide as their titles, and can be scrolled. */
export const TabBar = ({ tabs, index, onPress }: Props) => {
  const colors = useColors();
  const { tabBar } = useStyles();
  const areEqual = tabs.length <= MAX_EQUAL_TABS;
  return (
    <View style={[styles.bar, { backgroundColor: colors.tabBarBackground, borderBottomColor: colors.border }]}>
      <ScrollView
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.tabs}
      >
        {tabs.map(({ key, title, count, countTestID }, position) => {
          const isShown = position === index;
          return (
            <Pressable
              key={key}
              role="tab"
              aria-selected={isShown}
              onPress={() => onPress(position)}
              style={[styles.tab, areEqual && styles.equal]}
            >
              <View style={styles.label}>
                <TabBarLabel title={title} color={isShown ? colors.text : colors.selectedSecondaryText} />
              </View>
              {count !== undefined && (
                <View style={[styles.count, { backgroundColor: isShown ? colors.primary : colors.secondaryText }]}>
                  <Text testID={countTestID} style={styles.countText}>
                    {count}
                  </Text>
                </View>
              )}
              {isShown && <View style={[tabBar.indicator, styles.indicator]} />}
            </Pressable>
          );
        })}
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { height: HEIGHT, borderBottomWidth: 1 },
  tabs: { flexGrow: 1 },
  tab: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACING.XS,
    // Chosen so that three titles with their counts fit on a phone.
    paddingHorizontal: 7,
  },
  equal: { flexBasis: 0 },
  label: { flexShrink: 1 },
  count: {
    minWidth: COUNT_HEIGHT,
    minHeight: COUNT_HEIGHT,
    borderRadius: COUNT_HEIGHT / 2,
    paddingHorizontal: SPACING.XS,
    alignItems: 'center',
    justifyContent: 'center',
  },
  countText: { ...Typography.fontStyleSmall, fontWeight: 'bold', color: Colors.white },
  indicator: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});
