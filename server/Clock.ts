const localTime = new Intl.DateTimeFormat('sv-SE', { dateStyle: 'short', timeStyle: 'medium' });

const DAY = 24 * 60 * 60 * 1000;

/** `date` ("yyyy-MM-dd") moved by a number of days. */
export const addDays = (date: string, days: number): string =>
  new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10);

/**
 * Date and time where this machine is, as in its browser. Another `today` moves the whole clock by whole days, so that
 * midnight still comes.
 */
export class Clock {
  readonly #shift: number;

  constructor(today?: string) {
    const realToday = localTime.format(new Date()).slice(0, 10);
    this.#shift = today ? Math.round((Date.parse(today) - Date.parse(realToday)) / DAY) : 0;
  }

  /** "yyyy-MM-ddTHH:mm:ss" */
  now(): string {
    const [date = '', time = ''] = localTime.format(new Date()).split(' ');
    return `${addDays(date, this.#shift)}T${time}`;
  }

  today(): string {
    return this.now().slice(0, 10);
  }

  /** Today plus a number of days. */
  day(offset: number): string {
    return addDays(this.today(), offset);
  }
}
