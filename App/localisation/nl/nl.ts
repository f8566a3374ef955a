import { mergeThemes } from '#/localisation/mergeThemes';
import { careScreens } from './careScreens';
import { codeLabels } from './codeLabels';
import { dayScreens } from './dayScreens';
import { errorMessages } from './errorMessages';
import { forms } from './forms';
import { iconNames } from './iconNames';
import { shared } from './shared';

// TypeScript checks that the French and English translations have the same keys as this one.
export const nl = mergeThemes(shared, errorMessages, forms, codeLabels, dayScreens, careScreens, iconNames);
