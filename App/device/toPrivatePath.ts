/** Of the 255 bytes that a name may take, each letter can need three. */
const LONGEST_NAME = 80;

/** Two different ids never give the same name, and none leads out of its folder. */
const toFolderName = (id: string): string =>
  `f${id.replace(/[^\dA-Za-z-]/g, letter => `_${letter.charCodeAt(0).toString(16).padStart(4, '0')}`)}`;

/** Names come from outside: only what follows the last separator counts, without the dots that hide a file. */
const toFileName = (name: string): string =>
  (name.split(/[\\/]/).at(-1) ?? '')
    // oxlint-disable-next-line no-control-regex
    .replace(/[\u0000-\u001f]/g, '')
    .replace(/^[.\s]+/, '')
    .slice(-LONGEST_NAME) || 'file';

/** Where a file lies: a folder for each of its ids, in which it keeps its bare name. */
export const toPrivatePath = (ids: string[], name: string): string[] => [...ids.map(toFolderName), toFileName(name)];
