/*
 * Starts the back end in this process and Expo's server as a child, and hands the address of the
 * first to the second through the environment. It lasts as long as Expo does and ends with its
 * exit code.
 */
import { parseArgs } from 'node:util';

import { startServer } from '../server/server.ts';
import { isPortFree, portFromEnvironment, run, stopCleanly, takenPortMessage } from './processes.ts';

const { features } = parseArgs({ options: { features: { type: 'boolean' } } }).values;
/** The back end on one port and Expo's own server, which reloads the app at every change, on another. */
const port = portFromEnvironment();
const metroPort = Number(process.env.METRO_PORT ?? 8081);
// Both ports are checked before anything starts, and the message names the variable that chooses
// the other port.
for (const [setting, needed] of Object.entries({ PORT: port, METRO_PORT: metroPort })) {
  if (!(await isPortFree(needed))) {
    console.error(takenPortMessage(needed, setting));
    process.exit(1);
  }
}
const server = await startServer({ port, features });
// Comes after the start, so that Ctrl-C also closes the back end.
stopCleanly(() => server.close());
console.log(`The back end is at ${server.url}; open the app at http://localhost:${metroPort} when "Waiting" stands below.
Sign in as one of: ${server.people.join(', ')}; the password is "${server.password}".`);
/**
 * Waits here until Expo ends; BROWSER keeps it from opening a browser by itself.
 */
const code = await run('expo/bin/cli', ['start', '--web', '--port', String(metroPort)], {
  env: { EXPO_PUBLIC_ENVIRONMENT: 'LOCAL', EXPO_PUBLIC_LOCAL_URL: server.url, BROWSER: 'none' },
});
await server.close();
process.exit(code);
