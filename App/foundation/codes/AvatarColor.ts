/**
 * Names the avatar colours and derives a background and a legible text colour from such a name,
 * both as hex strings.
 */
export const AvatarColor = {
  YELLOW: 'yellow',
  BLUE: 'blue',
  CYAN: 'cyan',
  GRAY: 'gray',
  GREEN: 'green',
  ORANGE: 'orange',
  PURPLE: 'purple',
  RED: 'red',
  PINK: 'pink',
  BLACK: 'black',
  WHITE: 'white',
  PETROL: 'petrol',
  TEAL: 'teal',
  INDIGO: 'indigo',
} as const;
export type AvatarColor = (typeof AvatarColor)[keyof typeof AvatarColor];

const DEFAULT_BACKGROUND = '#3C80E4';

/**
 * Black, white, petrol, teal and indigo have no entry, so they get the default.
 */
const BACKGROUNDS: Partial<Record<string, string>> = {
  blue: '#3C80E4',
  cyan: '#17a2b8',
  green: '#28a745',
  gray: '#707683',
  red: '#F2604C',
  orange: '#fd7e14',
  pink: '#e83e8c',
  purple: '#4A49C9',
  yellow: '#FFC335',
};

const WITH_BLACK_TEXT: readonly (string | undefined)[] = [AvatarColor.CYAN, AvatarColor.WHITE, AvatarColor.YELLOW];

/**
 * 'red' gives '#F2604C'; 'teal', an unknown name or none gives '#3C80E4'.
 */
export const mapToColor = (avatarColor?: string): string => BACKGROUNDS[avatarColor ?? ''] ?? DEFAULT_BACKGROUND;

/** Takes the name of the avatar's colour, not the result of `mapToColor`. */
export const getTextColor = (avatarColor?: string): string =>
  WITH_BLACK_TEXT.includes(avatarColor) ? '#000000' : '#FFFFFF';
