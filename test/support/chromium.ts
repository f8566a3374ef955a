import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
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

async function loadPackaged() {
  // The package then also unpacks the libraries that a bare machine lacks.
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs24.x';
  return (await import('@sparticuz/chromium')).default;
}

/** Before the test workers start: side by side, one would start what another is still writing. */
export async function setup() {
  if (!findOnMachine()) {
    await (await loadPackaged()).executablePath();
  }
}

/** The machine's own Chromium if it has one, else the one that comes with an npm package. */
export async function launchChromium(args: string[] = []): Promise<Browser> {
  const own = findOnMachine();
  if (own) {
    return chromium.launch({ executablePath: own, args: [...args, '--disable-background-networking'] });
  }
  const packaged = await loadPackaged();
  // In a single process, all phones of a test would share one storage.
  const ownArgs = packaged.args.filter(argument => argument !== '--single-process');
  return chromium.launch({ executablePath: await packaged.executablePath(), args: [...ownArgs, ...args] });
}
