/*
 * Shows two figures about today's visits: how many were executed, and the percentage that was read
 * electronically. Both are derived from the same selected list of visits, and the second turns to
 * the error colour when it is too low.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';
import { useAppSelector } from '#/core/store/hooks';
import { selectVisitsOfToday } from '#/data/workList/workListSelectors';
import { useColors } from '#/foundation/theme/useColors';
import { StatisticsUtil } from '#/foundation/util/StatisticsUtil';
import { useStyles } from '#/ui/styles/useStyles';

/** Below this share of electronic readings the nurse's reimbursement is at risk. */
const MIN_READINGS = 90;

export const EidStatistics = () => {
  const { t } = useTranslation();
  const { error } = useColors();
  const { item } = useStyles();
  const visits = useAppSelector(selectVisitsOfToday);
  // Both figures are computed again only when the selector returns another list. The limit itself
  // still passes: 89 is shown in the error colour, 90 is not.
  const { executed, readings } = useMemo(
    () => ({
      executed: StatisticsUtil.getExecutedVisitsRatio(visits),
      readings: StatisticsUtil.getElectronicReadingsRatio(visits),
    }),
    [visits],
  );
  return (
    <View>
      <Text style={item.subText}>{`${t('statistics.visits')}: ${executed}`}</Text>
      <Text style={item.subText}>
        {`${t('statistics.electronicReadings')}: `}
        <Text style={{ fontWeight: 'bold', ...(readings < MIN_READINGS && { color: error }) }}>{`${readings}%`}</Text>
      </Text>
    </View>
  );
};
