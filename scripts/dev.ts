import { startServer } from '../server/server.ts';
import { isPortFree, portFromEnvironment, run, stopCleanly, takenPortMessage } from './processes.ts';

/** The back end on one port and Expo's own server, which reloads the app at every change, on another. */
const port = portFromEnvironment();
const metroPort = Number(process.env.METRO_PORT ?? 8081);
for (const needed of [port, metroPort]) {
  if (!(await isPortFree(needed))) {
    console.error(takenPortMessage(needed));
    process.exit(1);
  }
}
const server = await startServer({ port });
stopCleanly(() => server.close());
console.log(`Back end: ${server.url}. Sign in as ${server.people.join(', ')}; password "${server.password}".`);
const code = await run('expo', ['start', '--web', '--port', String(metroPort)], {
  env: { EXPO_PUBLIC_ENVIRONMENT: 'LOCAL', EXPO_PUBLIC_LOCAL_URL: server.url, EXPO_NO_TELEMETRY: '1', BROWSER: 'none' },
});
await server.close();
process.exit(code);
