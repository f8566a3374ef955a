import { StyleSheet, View } from 'react-native';

import { SectionHeader } from '#/ui/components/SectionHeader';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** Empty for the gaps between parts of the day. */
  description: string;
  /** Whether it sticks to the top, beside the list. It then takes no room, so that her finger reaches the list. */
  isSticky?: boolean;
}

export const DaypartSection = ({ description, isSticky }: Props) => {
  const { container } = useStyles();
  return (
    description !== '' && (
      // While it sticks to the top, it is outside the list's content.
      <View style={[container.column, isSticky && styles.sticky]}>
        <SectionHeader label={description} />
      </View>
    )
  );
};

const styles = StyleSheet.create({ sticky: { position: 'absolute' } });
