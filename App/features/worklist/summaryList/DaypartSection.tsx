import { View } from 'react-native';

import { SectionHeader } from '#/ui/components/SectionHeader';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  /** Empty for the gaps between parts of the day. */
  description: string;
}

export const DaypartSection = ({ description }: Props) => {
  const { container } = useStyles();
  return (
    description !== '' && (
      // While it sticks to the top, it is outside the list's content.
      <View style={container.column}>
        <SectionHeader label={description} />
      </View>
    )
  );
};
