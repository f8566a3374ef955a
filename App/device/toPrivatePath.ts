/** A file name may take 255 bytes, and a character up to three. */
const LONGEST_NAME = 80;

/** Escapes the id, so that ids such as ".." can't lead to another folder. */
const toFolderName = (id: string): string =>
  `f${id.replace(/[^\dA-Za-z-]/g, letter => `_${letter.charCodeAt(0).toString(16).padStart(4, '0')}`)}`;

/** File names come from outside the app: this removes folders, and the dots at the start that would hide the file. */
const toFileName = (name: string): string =>
  (name.split(/[\\/]/).at(-1) ?? '')
    // oxlint-disable-next-line no-control-regex
    .replace(/[\u0000-\u001f]/g, '')
    // On Android, the file module doesn't escape these in an address, and then refuses it.
    .replace(/[[\]|]/g, '-')
    .replace(/^[.\s]+/, '')
    .slice(-LONGEST_NAME) || 'file';

/** One folder for each id, then the bare file name. */
export const toPrivatePath = (ids: string[], name: string): string[] => [...ids.map(toFolderName), toFileName(name)];
