import { expect, it } from 'vitest';
import { toPrivatePath } from './toPrivatePath';

it.each([
  ['1', 'scan.pdf', ['f1', 'scan.pdf']],
  ['../../db', '../../databases/visitra', ['f_002e_002e_002f_002e_002e_002fdb', 'visitra']],
  ['..', 'C:\\brief\\..\\.htaccess', ['f_002e_002e', 'htaccess']],
  ['_002f', '..', ['f_005f002f', 'file']],
  ['', `${'é'.repeat(200)}.pdf`, ['f', `${'é'.repeat(76)}.pdf`]],
])('a file of %j named %j stays in its own folder', (id, name, path) => {
  expect(toPrivatePath([id], name)).toEqual(path);
});
