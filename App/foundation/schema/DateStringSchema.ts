import { isValid } from 'date-fns/isValid';
import { StringSchema } from 'yup';

import { DateUtil, type DateInput } from '#/foundation/util/DateUtil';
import {
  INTERNATIONAL_DATE_FORMAT,
  INTERNATIONAL_MONTH_YEAR_FORMAT,
  INTERNATIONAL_YEAR_FORMAT,
} from '#/foundation/util/dateFormats';

const readsIn = (text: string, format: string): boolean =>
  // The length check refuses "2024-3-5", which date-fns accepts but the server doesn't.
  text.length === format.replaceAll("'", '').length && isValid(DateUtil.formatToDate(text, format));

/** A date as text. Comparisons ignore the time, and leave unreadable texts to the format test. */
export class DateStringSchema extends StringSchema {
  constructor() {
    super();
    // An emptied date field means no date.
    this.withMutation(schema => schema.transform((value: unknown) => (value === '' ? undefined : value)));
  }

  withFormat(format: string, message: string): this {
    return this.withFormats([format], message);
  }

  withFormats(formats: readonly string[], message: string): this {
    return this.formatTest(message, text => formats.some(format => readsIn(text, format)));
  }

  /** Accepts a date with time, optionally with a fraction or a time zone, as servers may send it. */
  withDateTime(message: string): this {
    return this.formatTest(message, DateUtil.isDateTime);
  }

  isSameOrAfter(name: string, message: string, bound: DateInput): this {
    return this.dayTest(name, message, day => DateUtil.isDateAfterOrEqual(bound, day));
  }

  isSameOrBefore(name: string, message: string, bound: DateInput): this {
    return this.dayTest(name, message, day => DateUtil.isDateAfterOrEqual(day, bound));
  }

  private formatTest(message: string, isReadable: (text: string) => boolean): this {
    return this.typeError(message).test({
      name: 'dateFormat',
      message,
      exclusive: true,
      skipAbsent: true,
      test: text => !text || isReadable(text),
    });
  }

  protected dayTest(name: string, message: string, passes: (day: Date) => boolean): this {
    return this.test({
      name,
      message,
      skipAbsent: true,
      test: text => {
        const day = DateUtil.newDate(text);
        return !isValid(day) || passes(day);
      },
    });
  }
}

/** A date whose day, or day and month, may be unknown. */
export class DateTypeStringSchema extends DateStringSchema {
  withDateTypeFormats(message: string): this {
    return this.withFormats(
      [INTERNATIONAL_DATE_FORMAT, INTERNATIONAL_MONTH_YEAR_FORMAT, INTERNATIONAL_YEAR_FORMAT],
      message,
    );
  }

  /** The value must be later than `date`, if that is given. */
  isAfter(name: string, message: string, date: DateInput): this {
    return this.dayTest(name, message, day => !date || DateUtil.isDateAfter(date, day));
  }
}
