import { isObject } from '#/foundation/util/isObject';

export const BannerType = { INFO: 'INFO', WARNING: 'WARNING', DANGER: 'DANGER', SUCCESS: 'SUCCESS' } as const;
export type BannerType = (typeof BannerType)[keyof typeof BannerType];

export interface Banner {
  id: string;
  type: BannerType;
  message: { nl: string; fr: string };
  disabled?: boolean;
  /** The versions of the app that show the banner. "*" matches any text. */
  version?: string[];
  tenants?: string[];
  /** The nurse can't close it. */
  permanent?: boolean;
}

const isText = (value: unknown) => typeof value === 'string' && value !== '';

const isOptionalList = (value: unknown) => value == null || (Array.isArray(value) && value.every(isText));

/** The file is written by hand: an invalid entry must not hide the others. */
export const isValidBanner = (entry: unknown): entry is Banner =>
  isObject(entry) &&
  isText(entry.id) &&
  Object.values(BannerType).some(type => type === entry.type) &&
  isObject(entry.message) &&
  isText(entry.message.nl) &&
  isText(entry.message.fr) &&
  isOptionalList(entry.version) &&
  isOptionalList(entry.tenants);
