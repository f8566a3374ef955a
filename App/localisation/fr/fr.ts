/*
 * Builds the complete French text tree from its themes and has the compiler compare its keys with
 * the Dutch tree, which is imported as a type.
 */
import { mergeThemes } from '#/localisation/mergeThemes';
import type { nl } from '#/localisation/nl/nl';
import { careScreens } from './careScreens';
import { codeLabels } from './codeLabels';
import { dayScreens } from './dayScreens';
import { errorMessages } from './errorMessages';
import { forms } from './forms';
import { iconNames } from './iconNames';
import { shared } from './shared';

/**
 * Order matters when two themes define the same path: the later argument replaces the earlier
 * text, while groups present in both are joined. The annotation rejects a missing Dutch key, but
 * an extra French key passes.
 */
export const fr: typeof nl = mergeThemes(shared, errorMessages, forms, codeLabels, dayScreens, careScreens, iconNames);
