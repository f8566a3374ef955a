import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import { TestIds } from '#/ui/testIds/TestIds';
import { LabelAndValue } from './LabelAndValue';

interface Props {
  /** Formatted dates, or an empty string. */
  startDate?: string;
  endDate?: string;
  labelStyle?: StyleProp<TextStyle>;
}

/** The start and end date, side by side. */
export const DurationContent = ({ startDate, endDate, labelStyle }: Props) => {
  const { t } = useTranslation();
  const ids = TestIds.durationContent;
  return (
    <View style={styles.row}>
      <View style={styles.half}>
        <LabelAndValue
          testID={ids.STARTS}
          label={t('prescriptionsScreen.starts')}
          labelStyle={labelStyle}
          value={startDate || t('noStartDate')}
        />
      </View>
      <View style={styles.half}>
        <LabelAndValue
          testID={ids.ENDS}
          label={t('prescriptionsScreen.ends')}
          labelStyle={labelStyle}
          value={endDate || t('noEndDate')}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({ row: { flexDirection: 'row' }, half: { flex: 1 } });
