/*
 * Builds the web app, then starts the server that serves it, and prints how to sign in. The port
 * is tested before the build, so that a taken one shows up at once.
 */
import { parseArgs } from 'node:util';

import { startServer } from '../server/server.ts';
import { exportWeb, WEB_FOLDER } from './exportWeb.ts';
import { isPortFree, portFromEnvironment, stopCleanly, takenPortMessage } from './processes.ts';

const { features } = parseArgs({ options: { features: { type: 'boolean' } } }).values;
const port = portFromEnvironment();
if (!(await isPortFree(port))) {
  console.error(takenPortMessage(port));
  process.exit(1);
}

/**
 * Stays undefined until the build has succeeded; a stop before that finds nothing to close, hence
 * the `?.` below.
 */
let server: Awaited<ReturnType<typeof startServer>> | undefined;
stopCleanly(async () => server?.close());

console.log('Building Visitra for the browser; the first time this takes about a minute ...');
if ((await exportWeb()) !== 0) {
  console.error('The app could not be built; the reason stands above.');
  process.exit(1);
}
server = await startServer({ port, webRoot: WEB_FOLDER, features });
console.log(`
Visitra is ready: open ${server.url}

Sign in as one of: ${server.people.join(', ')}.
Press a name on the sign-in page, or type it with the password "${server.password}".
All patients are invented. Ctrl-C stops everything.`);
