import { boolean, number, string } from 'yup';

import { i18n } from '#/localisation/i18n';
import { INTERNATIONAL_DATE_FORMAT } from '#/foundation/util/dateFormats';
import { withoutNeedlessBlanks } from '#/foundation/util/TextUtil';
import { DateStringSchema, DateTypeStringSchema } from './DateStringSchema';

export const DATE_FORMAT_ISO = INTERNATIONAL_DATE_FORMAT;

/** The oldest birth date that the app accepts. */
export const MIN_DATE = '1850-01-01';
/** Refuses a mistyped century. */
export const MAX_DATE = '2199-12-31';

/** The maximum length of a text, unless its record has another one. */
export const TEXT_LIMIT = 255;
const RESOURCE_ID_LENGTH = 36;

const requiredMessage = () => i18n.t('form.validation.required');

const withinBounds = <Schema extends DateStringSchema>(schema: Schema): Schema =>
  schema
    .isSameOrAfter('afterMinimumDate', i18n.t('form.validation.date.periodMin'), MIN_DATE)
    .isSameOrBefore('beforeMaximumDate', i18n.t('form.validation.date.periodMax'), MAX_DATE);

// A schema takes its messages from the language at the time of creation, so create it when the form opens.

export const defaultStringSchema = (limit = TEXT_LIMIT) =>
  string().max(limit, i18n.t('form.validation.string.maxLength', { limit }));

export const requiredStringSchema = (limit?: number) => defaultStringSchema(limit).required(requiredMessage());

/** For a name or another short text that somebody types. */
export const requiredTypedTextSchema = () => requiredStringSchema().transform(withoutNeedlessBlanks);

export const defaultResourceIdSchema = () =>
  string().length(RESOURCE_ID_LENGTH, i18n.t('form.validation.string.exactLength', { length: RESOURCE_ID_LENGTH }));

export const requiredResourceIdSchema = () => defaultResourceIdSchema().required(requiredMessage());

export const defaultNumberSchema = () =>
  number().transform((value: unknown) => (Number.isNaN(value) ? undefined : value));

export const requiredNumberSchema = () => defaultNumberSchema().required(requiredMessage());

export const defaultDateSchema = () =>
  withinBounds(new DateStringSchema().withFormat(DATE_FORMAT_ISO, i18n.t('form.validation.date.invalid')));

export const requiredDateSchema = () => defaultDateSchema().required(requiredMessage());

export const defaultDateTimeSchema = () =>
  withinBounds(new DateStringSchema().withDateTime(i18n.t('form.validation.date.invalid')));

export const defaultDateTypeSchema = () =>
  withinBounds(new DateTypeStringSchema().withDateTypeFormats(i18n.t('form.validation.date.invalid')));

export const requiredDateTypeSchema = () => defaultDateTypeSchema().required(requiredMessage());

export const defaultBooleanSchema = () => boolean();

export const requiredBooleanSchema = () => boolean().required(requiredMessage());
