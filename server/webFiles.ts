import { readFile, stat } from 'node:fs/promises';
import { extname, resolve, sep } from 'node:path';

import type { FastifyReply } from 'fastify';

const PLAIN = 'text/plain; charset=utf-8';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': PLAIN,
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};

const isFile = async (path: string) => {
  const found = await stat(path).catch((error: NodeJS.ErrnoException) => {
    if (error.code === 'ENOENT' || error.code === 'ENOTDIR') {
      return undefined;
    }
    throw error;
  });
  return found?.isFile() ?? false;
};

/** Refuses a folder without an exported web app. */
export async function checkWebRoot(webRoot: string) {
  if (!(await isFile(resolve(webRoot, 'index.html')))) {
    throw new Error(`There is no web app in ${webRoot}: export it first with "npm run web".`);
  }
}

/**
 * Sends a file of the web app. Any other path is a screen of the app and gets index.html, which names the start of its
 * back end: what a browser has stored for an earlier one is of no use any more.
 */
export async function sendWebFile(webRoot: string, url: string, reply: FastifyReply, startedAt: number) {
  const root = resolve(webRoot);
  const index = resolve(root, 'index.html');
  let path;
  try {
    path = resolve(root, `.${decodeURIComponent(url.split('?')[0] ?? '/')}`);
  } catch {
    return reply.status(400).type(PLAIN).send('This address is malformed.');
  }
  const isInside = path.startsWith(root + sep) && !path.includes('\0');
  const type = TYPES[extname(path).toLowerCase()];
  if (path !== index && isInside && (await isFile(path))) {
    return reply.type(type ?? 'application/octet-stream').send(await readFile(path));
  }
  // Without this, a missing script would be answered with index.html.
  if (path !== index && type) {
    return reply.status(404).type(PLAIN).send('There is no such file.');
  }
  const page = await readFile(index, 'utf8');
  return reply
    .type(TYPES['.html'] ?? '')
    .header('cache-control', 'no-store')
    .send(page.replace('<head>', `$&<meta name="back-end" content="${startedAt}">`));
}
