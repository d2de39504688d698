import { spawn } from 'node:child_process';
import './endWithParent.cjs';

/** @type {Set<import('node:child_process').ChildProcess>} */
const running = new Set();

/** @param {import('node:child_process').ChildProcess} child */
function stop(child) {
  if (child.pid === undefined) return;
  if (process.platform === 'win32') child.kill();
  else process.kill(-child.pid, 'SIGTERM');
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => {
    for (const child of running) stop(child);
    process.exit(1);
  });
}

const ROOM_FOR_NAMES = 30;

/**
 * Runs a command and prints its result in one line. `printFailures` shows the output of failed ones.
 * @param {string} name
 * @param {string} command
 * @param {NodeJS.ProcessEnv} [env]
 */
export async function runStep(name, command, env = {}) {
  const begin = performance.now();
  // In a process group of its own, all processes that the command has started can be ended together.
  const child = spawn(command, {
    shell: true,
    detached: process.platform !== 'win32',
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, ...(process.stdout.isTTY ? { FORCE_COLOR: '1' } : { NO_COLOR: '1' }), ...env },
  });
  running.add(child);
  /** @type {Buffer[]} */
  const output = [];
  child.stdout.on('data', (chunk) => output.push(chunk));
  child.stderr.on('data', (chunk) => output.push(chunk));
  const hasPassed = await new Promise((resolve) => child.on('close', (code) => resolve(code === 0)));
  running.delete(child);

  const seconds = ((performance.now() - begin) / 1000).toFixed(1).padStart(6);
  console.log(`${hasPassed ? '✓' : '✗'} ${name.padEnd(ROOM_FOR_NAMES)}${seconds} s`);
  return { name, hasPassed, output: Buffer.concat(output).toString().trim() };
}

/**
 * Prints the output of failed steps. Call it after the last step, so that no other output follows.
 * @param {readonly { readonly name: string, readonly hasPassed: boolean, readonly output: string }[]} steps
 */
export function printFailures(steps) {
  for (const { name, hasPassed, output } of steps) {
    if (!hasPassed) console.log(`\n✗ ${name}\n\n${output}`);
  }
}
