import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll } from 'vitest';
import type { Page } from 'playwright-core';
import { prepareZXingModule, writeBarcode, type WriterOptions } from 'zxing-wasm/writer';

const WIDTH = 640;
const HEIGHT = 480;
const WHITE = 255;
const GREY = 128;
/** The part of the picture that the code may fill. */
const SHARE = 0.9;

const program = createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm');

/** A Y4M video of one frame: a header, the brightness of each pixel, and two colour planes of a quarter their size. */
function toFilm(code: { data: ArrayLike<number>; width: number; height: number }): Buffer {
  const scale = Math.floor(Math.min((WIDTH * SHARE) / code.width, (HEIGHT * SHARE) / code.height));
  const [left, top] = [(WIDTH - scale * code.width) >> 1, (HEIGHT - scale * code.height) >> 1];
  const points = Buffer.alloc(WIDTH * HEIGHT, WHITE);
  for (let y = 0; y < scale * code.height; y++) {
    for (let x = 0; x < scale * code.width; x++) {
      points[(top + y) * WIDTH + left + x] = code.data[Math.floor(y / scale) * code.width + Math.floor(x / scale)]!;
    }
  }
  const header = Buffer.from(`YUV4MPEG2 W${WIDTH} H${HEIGHT} F30:1 Ip A1:1 C420\nFRAME\n`);
  return Buffer.concat([header, points, Buffer.alloc((WIDTH * HEIGHT) / 2, GREY)]);
}

/** A fake camera for a browser started with `chromiumArgs`. It shows the code last given to `holdCode`. */
export function setupCamera() {
  const folder = mkdtempSync(join(tmpdir(), 'camera-'));
  const film = join(folder, 'film.y4m');
  afterAll(() => rmSync(folder, { recursive: true }));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(readFileSync(program)).buffer } });

  return {
    chromiumArgs: [
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      `--use-file-for-fake-video-capture=${film}`,
    ],
    async holdCode(format: WriterOptions['format'], text: string) {
      const { symbol, error } = await writeBarcode(text, { format });
      if (error) {
        throw new Error(error);
      }
      writeFileSync(film, toFilm(symbol));
    },
  };
}

/** Simulates a photo taken after Android had killed the app, which receives it at its next start. */
export async function leavePhoto(page: Page, name = 'ankle2.jpg') {
  const photo = await readFile(new URL(`../../server/seed/files/${name}`, import.meta.url), 'base64');
  await page.evaluate(data => localStorage.setItem('photoLeftByCamera', `data:image/jpeg;base64,${data}`), photo);
}
