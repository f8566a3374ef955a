import { execFileSync } from 'node:child_process';
import {
  accessSync,
  constants,
  existsSync,
  mkdtempSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, join } from 'node:path';
import { brotliDecompressSync } from 'node:zlib';
import { chromium, type Browser } from 'playwright-core';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function findOnMachine(): string | undefined {
  if (process.env.CHROMIUM) {
    return process.env.CHROMIUM;
  }
  const candidates = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((folder: string) => NAMES.map(name => join(folder, name)));
  return candidates.find((path: string) => {
    try {
      accessSync(path, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });
}

const FONT_LIST = `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir prefix="relative">fonts</dir>
  <cachedir prefix="xdg">fontconfig</cachedir>
</fontconfig>
`;

/** Unpacks the browser, its fonts and the libraries that a bare machine lacks, once for each version of the package. */
function unpackPackaged(): string {
  const packed = join(createRequire(import.meta.url).resolve('@sparticuz/chromium'), '../../bin');
  const folder = join(packed, '../unpacked');
  if (existsSync(folder)) {
    return folder;
  }
  const unpack = (name: string) => brotliDecompressSync(readFileSync(join(packed, name)));
  // Renamed at the end, because this may be interrupted, or run several times at once.
  const own = mkdtempSync(`${folder}-`);
  writeFileSync(join(own, 'chromium'), unpack('chromium.br'), { mode: 0o755 });
  for (const archive of ['al2023.tar.br', 'fonts.tar.br']) {
    execFileSync('tar', ['-x', '-C', own], { input: unpack(archive) });
  }
  writeFileSync(join(own, 'fonts.conf'), FONT_LIST);
  try {
    renameSync(own, folder);
  } catch (error) {
    rmSync(own, { recursive: true });
    if (!existsSync(folder)) {
      throw error;
    }
  }
  return folder;
}

/** The machine's own Chromium if it has one, else the one that comes with an npm package. */
export function launchChromium(args: string[] = []): Promise<Browser> {
  const options = { args: [...args, '--disable-background-networking'], slowMo: Number(process.env.SLOW ?? 0) };
  const own = findOnMachine();
  if (own) {
    return chromium.launch({ ...options, executablePath: own });
  }
  const folder = unpackPackaged();
  const env = { ...process.env, FONTCONFIG_PATH: folder, LD_LIBRARY_PATH: join(folder, 'lib') };
  return chromium.launch({ ...options, executablePath: join(folder, 'chromium'), env });
}
