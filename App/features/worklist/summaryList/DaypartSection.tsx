import { SectionHeader } from '#/ui/components/SectionHeader';

interface Props {
  /** The gaps between the parts of the day have none. */
  description: string;
}

export const DaypartSection = ({ description }: Props) => description !== '' && <SectionHeader label={description} />;
