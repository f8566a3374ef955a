/*
 * Guards the translations against drifting apart and against drifting from the code that uses
 * them. Nested texts are flattened to maps from dotted key to text, with Dutch as the reference
 * for the other two languages. Some tests compare those maps with each other or with
 * ErrorMessageKey, one imports the separate files of a language folder, and the last scans the
 * source text of the app for keys. Offenders are mostly gathered in a list that is compared with
 * an empty one, so a failure names them all at once.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';

import { expect, test } from 'vitest';

import { ErrorMessageKey } from '#/foundation/feedback/ErrorMessageKey';
import { en } from './en/en';
import { fr } from './fr/fr';
import { nl } from './nl/nl';

/**
 * The parent of the localisation folder, and so the root from which the last test scans the
 * source.
 */
const APP = join(import.meta.dirname, '..');

/** Returns all texts by their dotted key. */
const flatten = (group: object, path = ''): Map<string, string> =>
  new Map(
    Object.entries(group).flatMap(([name, node]: [string, unknown]) =>
      typeof node === 'object' && node !== null
        ? [...flatten(node, `${path}${name}.`)]
        : [[`${path}${name}`, String(node)] as const],
    ),
  );

/**
 * Holds leaves only: errorMessages.defaultError.title is a key, errorMessages.defaultError is not.
 * Looking up a group here therefore fails, which is why the last test builds its own set of
 * groups.
 */
const dutch = flatten(nl);
const keys = [...dutch.keys()];
/**
 * The lazy match keeps two placeholders in one sentence apart instead of taking everything from
 * the first braces to the last. Sorting lets a translation use another word order, while a
 * placeholder used twice in one language and once in the other still counts as a difference. A
 * missing text is treated as having none.
 */
const placeholders = (text = '') => (text.match(/{{.*?}}/g) ?? []).toSorted().join(' ');

// The first element of each row only fills %s in the test name; the callback uses the flattened
// texts.
test.each([
  ['French', flatten(fr)],
  ['English', flatten(en)],
])('%s has the keys and placeholders of Dutch', (_, texts) => {
  // Checking three lists in one object shows all kinds of difference in a single failure. A text
  // of only spaces counts as absent, on the Dutch side as well. A key that is absent in French but
  // has a placeholder in Dutch appears twice, under missing and under otherPlaceholders.
  expect({
    missing: keys.filter(key => !texts.get(key)?.trim()),
    unknownToDutch: [...texts.keys()].filter(key => !dutch.get(key)?.trim()),
    otherPlaceholders: keys.filter(key => placeholders(texts.get(key)) !== placeholders(dutch.get(key))),
  }).toEqual({ missing: [], unknownToDutch: [], otherPlaceholders: [] });
});

test('a no-break space keeps French question marks and colons with their word', () => {
  // Reports a text when ?, !, : or ; directly follows any character other than U+00A0. Both
  // "Quoi?" and "Quoi ?" with an ordinary space fail, and so does a time written as 10:30. A mark
  // at the very start of a text passes, because the pattern needs a character before it.
  expect([...flatten(fr)].filter(([, text]) => /[^\u00a0][?!:;]/.test(text))).toEqual([]);
});

// Each value serves as folder name and as the name of the merging file in it, so a new language
// must follow the same naming to be covered.
test.each(['nl', 'fr', 'en'])('no key of %s is in two files, where one text would hide the other', async language => {
  const folder = join(import.meta.dirname, language);
  // The merging file repeats the keys of all the others, so leaving it in would report each of
  // them as a duplicate.
  const themes = readdirSync(folder).filter(file => file !== `${language}.ts`);
  // Reads the files before they are merged, since a merged object can no longer show that a key
  // came from two places. Only the first export of each module is flattened, so a second export in
  // a theme file would go unchecked or take the place of the texts. Anything else put in the
  // folder is imported as a theme too.
  const found = await Promise.all(
    themes.map(async file => [...flatten(Object.values((await import(join(folder, file))) as object)[0]).keys()]),
  );
  // One list across all files, in which a key is a repeat when its first position is not its own.
  // For a, b, a the last item has index 2 but is first found at 0, so a is reported.
  const all = found.flat();
  expect(all.filter((key, index) => all.indexOf(key) !== index)).toEqual([]);
});

test('every error has a message', () => {
  // An exact list, not a list of tolerated gaps: giving one of these keys a message also fails the
  // test until the key is removed here.
  const withDefaultTexts: string[] = [
    ErrorMessageKey.EID_ERRORS, // a group: a reader's error code follows
    ErrorMessageKey.CREATE_REFERENCE_NURSE_VISIT_REPORT,
    ErrorMessageKey.VERSION,
  ];
  // Only the message is required, not the title. The enum value is placed in the path as it is, so
  // a value containing dots would point to a nested entry.
  const silent = Object.values(ErrorMessageKey).filter(key => !dutch.has(`errorMessages.${key}.message`));
  expect(silent.toSorted()).toEqual(withDefaultTexts.toSorted());
});

test('every key that the code looks up exists', () => {
  // Collects the prefix up to and including each dot. From errorMessages.visitApi.getVisit.message
  // come "errorMessages.", "errorMessages.visitApi." and "errorMessages.visitApi.getVisit.".
  // Keeping the final dot means that half a name, such as "errorMessages.visit", does not pass for
  // a group.
  const groups = new Set(keys.flatMap(key => [...key.matchAll(/\./g)].map(dot => key.slice(0, dot.index + 1))));
  // Works on the key as written in the source, so a template literal arrives with its ${ still in
  // it and can only be checked in part.
  const exists = (key: string) => {
    // Everything before the first ${ is the fixed part. A key without interpolation gives an empty
    // rest.
    const [start = '', ...rest] = key.split('${');
    // A fixed key must be an exact leaf. For an interpolated one the fixed part is cut back to its
    // last dot and must be a known group: errorMessages.eid${code} is checked as "errorMessages.".
    // What follows the interpolation is not checked, and a key that starts with one is accepted
    // because nothing of it is known. A fixed part without a dot becomes an empty string, which is
    // never a group, so the key is reported.
    return rest.length === 0 ? dutch.has(key) : start === '' || groups.has(start.slice(0, start.lastIndexOf('.') + 1));
  };
  // Paths come back relative to APP, which is what lets ^localisation leave out the translations
  // themselves. Test files are skipped as well, so keys that occur only there are not checked.
  const missing = readdirSync(APP, { recursive: true, encoding: 'utf8' })
    .filter(file => /\.tsx?$/.test(file) && !/\.test\.tsx?$|^localisation/.test(file))
    .flatMap(file => {
      const source = readFileSync(join(APP, file), 'utf8');
      // Finds a quoted string as the first argument of t( or i18n.exists(, also on the next line,
      // and a quoted i18nKey attribute. The back-references make a key end at the same kind of
      // quote that opened it. Keys passed in a variable, chosen by a condition inside the call or
      // given as i18nKey={...} are not seen, so a pass says nothing about those.
      const lookUps = [...source.matchAll(/(?:\bt|\bi18n\.exists)\(\s*(['"`])(.+?)\1|\bi18nKey=(["'])(.+?)\3/g)];
      // The key is in group 2 for a call and in group 4 for the attribute; the group of the branch
      // that did not match is undefined, hence the fallback. Each unknown key is reported with its
      // file path.
      return lookUps
        .map(match => match[2] ?? match[4] ?? '')
        .filter(key => !exists(key))
        .map(key => `${relative(APP, join(APP, file))}: ${key}`);
    });
  expect(missing).toEqual([]);
});
