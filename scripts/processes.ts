import { spawn, spawnSync, type ChildProcess } from 'node:child_process';
import { createServer } from 'node:net';
import { join } from 'node:path';

const IS_WINDOWS = process.platform === 'win32';

const running = new Set<ChildProcess>();
let stopping = false;

interface RunOptions {
  env?: Record<string, string>;
  /** Collect the output and print it only when the command fails. */
  quiet?: boolean;
}

/**
 * Runs a script of an installed package: `run('expo/bin/cli', ['start'])`. The commands in node_modules/.bin do the same,
 * but on Windows they need a shell.
 */
export function run(script: string, args: string[], { env, quiet }: RunOptions = {}): Promise<number> {
  return new Promise(resolve => {
    const child = spawn(process.execPath, [join('node_modules', script), ...args], {
      detached: !IS_WINDOWS,
      stdio: ['ignore', quiet ? 'pipe' : 'inherit', quiet ? 'pipe' : 'inherit'],
      env: { ...process.env, EXPO_NO_TELEMETRY: '1', ...env },
    });
    const output: Buffer[] = [];
    child.stdout?.on('data', chunk => output.push(chunk));
    child.stderr?.on('data', chunk => output.push(chunk));
    running.add(child);
    child.on('close', code => {
      running.delete(child);
      if (quiet && code !== 0 && !stopping) {
        process.stdout.write(Buffer.concat(output));
      }
      resolve(code ?? 1);
    });
  });
}

/** Ends them with everything that they have started: a process group, which Windows doesn't have, or a tree. */
function endAll(signal: NodeJS.Signals) {
  for (const { pid } of running) {
    if (IS_WINDOWS) {
      spawnSync('taskkill', ['/pid', String(pid), '/t', '/f']);
      continue;
    }
    try {
      process.kill(-pid!, signal);
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'ESRCH') {
        throw error;
      }
    }
  }
}

/** Ctrl-C and a closed terminal end every started process, then this one. */
export function stopCleanly(beforeExit?: () => Promise<void>) {
  const stop = async () => {
    if (stopping) {
      return;
    }
    stopping = true;
    endAll('SIGTERM');
    await beforeExit?.();
    setTimeout(() => {
      endAll('SIGKILL');
      process.exit(130);
    }, 1500);
    while (running.size > 0) {
      await new Promise(resolve => setTimeout(resolve, 50));
    }
    process.exit(130);
  };
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);
  process.on('SIGHUP', stop);
}

export function isPortFree(port: number): Promise<boolean> {
  return new Promise(resolve => {
    const probe = createServer();
    probe.once('error', () => resolve(false));
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)));
  });
}

export function portFromEnvironment(): number {
  const port = Number(process.env.PORT ?? 8080);
  if (!Number.isInteger(port) || port < 1 || port > 65535) {
    console.error(`PORT must be a number from 1 to 65535, not "${process.env.PORT}".`);
    process.exit(1);
  }
  return port;
}

export function takenPortMessage(port: number, setting = 'PORT'): string {
  return `Port ${port} is taken by another program: stop that one, or choose another with ${setting}=${port + 1} in front of the command.`;
}
