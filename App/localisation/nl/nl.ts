import { mergeThemes } from '#/localisation/mergeThemes';
import { careScreens } from './careScreens';
import { codeLabels } from './codeLabels';
import { dayScreens } from './dayScreens';
import { errorMessages } from './errorMessages';
import { forms } from './forms';
import { iconNames } from './iconNames';
import { shared } from './shared';

// The reference: the compiler holds the French and English tables to the keys of this one.
export const nl = mergeThemes(shared, errorMessages, forms, codeLabels, dayScreens, careScreens, iconNames);
