/*
 * Shows an age in whole words or in short, worked out from a birth date, and nothing at all when
 * there is no date.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, type StyleProp, type TextStyle } from 'react-native';

import { DateUtil } from '#/foundation/util/DateUtil';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** Birth date. */
  date?: string;
  /** "82 jaar" instead of "82j". */
  fullNotation?: boolean;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

export const Age = ({ date, fullNotation = false, style, testID }: Props) => {
  const { t } = useTranslation();
  const { item } = useStyles();
  // `NaN` stands for an unknown age, so that the check below still lets a baby's age of 0 through.
  const years = useMemo(() => (date ? DateUtil.calculateAge(date) : NaN), [date]);

  if (Number.isNaN(years)) {
    return null;
  }
  return (
    <Text testID={testID} style={[item.subText, style]}>
      {fullNotation ? `${years} ${t('ageNotation.full')}` : `${years}${t('ageNotation.short')}`}
    </Text>
  );
};
