import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '../../core/store/hooks';
import { selectVisitsOfToday } from '../../data/workList/workListSelectors';
import { LayoutConstants } from '../../foundation/theme/LayoutConstants';
import { Typography } from '../../foundation/theme/Typography';
import { useColors } from '../../foundation/theme/useColors';
import { LogoHeader } from '../../ui/components/LogoHeader';

/** The patients of today, until the worklist itself takes this place. */
export const WorkListContainer = () => {
  const colors = useColors();
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <LogoHeader />
      <FlatList
        data={useAppSelector(selectVisitsOfToday)}
        keyExtractor={({ resourceId }, index) => resourceId ?? String(index)}
        renderItem={({ item: { patient } }) => (
          <Text style={[styles.patient, { color: colors.text }]}>{`${patient.lastName} ${patient.firstName}`}</Text>
        )}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  patient: { ...Typography.fontStyleHeader4, padding: LayoutConstants.SPACING.M },
});
