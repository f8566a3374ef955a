/** A named interval of the working day. */
export interface DayPart {
  resourceId: string;
  version: number;
  description: string;
  /** "HH:mm", the first minute of the part. */
  startTime: string;
  /** "HH:mm", the first minute after the part; "00:00" is the end of the day. */
  endTime: string;
  active: boolean;
}

export const defaultDayPart = (): DayPart => ({
  resourceId: '',
  version: 1,
  description: '',
  startTime: '',
  endTime: '',
  active: true,
});
