import { SectionHeader } from '#/ui/components/SectionHeader';

interface Props {
  /** Empty for the gaps between parts of the day. */
  description: string;
}

export const DaypartSection = ({ description }: Props) => description !== '' && <SectionHeader label={description} />;
