import { parseArgs } from 'node:util';

import { startServer } from './server.ts';
import { isDate } from './shapes.ts';

const USAGE = `The local back end of Visitra, with invented patients.

  npm run server -- [--port 8080] [--host 127.0.0.1] [--web FOLDER] [--today yyyy-MM-dd] [--scale 1] [--features]

PORT in the environment does the same as the first. --features turns on reminders, handover, medication schemes,
prescription proposals and care assistants.`;

function readOptions() {
  const { values } = parseArgs({
    options: {
      port: { type: 'string', default: process.env.PORT ?? '8080' },
      host: { type: 'string', default: '127.0.0.1' },
      web: { type: 'string' },
      today: { type: 'string' },
      scale: { type: 'string', default: '1' },
      features: { type: 'boolean', default: false },
      help: { type: 'boolean', short: 'h' },
    },
  });
  const [port, scale] = [Number(values.port), Number(values.scale)];
  if (!Number.isInteger(port) || port < 0 || port > 65535) {
    throw new Error(`The port must be a number from 0 to 65535, not "${values.port}".`);
  }
  if (!Number.isInteger(scale) || scale < 1) {
    throw new Error(`The scale must be a whole number from 1, not "${values.scale}".`);
  }
  if (values.today !== undefined && !isDate(values.today)) {
    throw new Error(`Today must be a date such as 2026-12-25, not "${values.today}".`);
  }
  const { host, web: webRoot, today, features, help } = values;
  return { port, host, webRoot, today, scale, features, help };
}

try {
  const { help, ...options } = readOptions();
  if (help) {
    console.log(USAGE);
  } else {
    const server = await startServer(options);
    console.log(`The back end is ready: ${server.url}
Sign in as one of: ${server.people.join(', ')}; the password is "${server.password}".
Ctrl-C stops it.`);
    const stop = async () => {
      await server.close();
      process.exit(0);
    };
    process.once('SIGINT', stop);
    process.once('SIGTERM', stop);
  }
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
