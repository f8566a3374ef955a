/*
 * Draws one possible answer as a pressable row whose text colour follows its selection. It doesn't
 * keep the selection: a press is only reported, and the row changes once `selected` comes back as
 * true.
 */
import { StyleSheet, Text } from 'react-native';

import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { AnswerRow } from '#/features/carefile/AnswerRow';

interface Props {
  description: string;
  onPress: () => void;
  selected?: boolean;
}

export const QuestionnaireOption = ({ description, onPress, selected = false }: Props) => {
  const colors = useColors();
  return (
    <AnswerRow selected={selected} onPress={onPress}>
      <Text style={[styles.description, { color: selected ? colors.selectedText : colors.text }]}>{description}</Text>
    </AnswerRow>
  );
};

const styles = StyleSheet.create({ description: { ...Typography.fontStyleSmall, flex: 1 } });
