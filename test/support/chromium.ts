import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { brotliDecompressSync } from 'node:zlib';
import { chromium, type Browser } from 'playwright-core';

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

/**
 * Starts the browser that `CHROMIUM` names, else the one that comes with an npm package, and where that can't run, the
 * installed Chrome or Edge.
 */
export async function launchChromium(args: string[] = []): Promise<Browser> {
  const options = { args: [...args, '--disable-background-networking'], slowMo: Number(process.env.SLOW ?? 0) };
  if (process.env.CHROMIUM) {
    return chromium.launch({ ...options, executablePath: process.env.CHROMIUM });
  }
  if (process.platform === 'linux' && process.arch === 'x64') {
    const folder = unpackPackaged();
    const env = { ...process.env, FONTCONFIG_PATH: folder, LD_LIBRARY_PATH: join(folder, 'lib') };
    return chromium.launch({ ...options, executablePath: join(folder, 'chromium'), env });
  }
  for (const channel of ['chrome', 'msedge']) {
    try {
      return await chromium.launch({ ...options, channel });
    } catch (error) {
      if (!String(error).includes('is not found')) {
        throw error;
      }
    }
  }
  throw new Error(
    'No browser was found: install Chrome, or name a Chromium, as in CHROMIUM=/usr/bin/chromium npm test',
  );
}

/** Called once before the end-to-end tests: when there is no browser, not each file has to say so. */
export async function setup() {
  try {
    await (await launchChromium()).close();
  } catch (error) {
    console.error(error instanceof Error ? error.message : error);
    process.exit(1);
  }
}
