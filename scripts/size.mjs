/*
 * Runs `npm start` with an empty build folder of its own and times it until the sign-in page can
 * be filled in. The command's output gives the origin, which the browser opens for
 * `weighSignInPage` to measure. The figures are printed with their goals, and one missed goal
 * makes the exit code 1.
 */
import { spawn } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { findChromium } from './findChromium.mjs';
import { weighSignInPage } from './weighSignInPage.mjs';

// Measures how long `npm start` takes on an installed checkout without a build, and what the sign-in page loads.

const START_GOAL_SECONDS = 5;

/**
 * @param {import('node:child_process').ChildProcess} start
 * @returns {Promise<string>}
 */
const printedOrigin = (start) =>
  new Promise((resolve, reject) => {
    let printed = '';
    for (const stream of [start.stdout, start.stderr]) {
      stream?.on('data', (text) => {
        printed += text;
        const origin = /http:\/\/localhost:\d+/.exec(printed);
        if (origin) resolve(origin[0]);
      });
    }
    // If the address was found before, this rejection has no effect, as the promise is already
    // settled.
    start.once('close', () => reject(new Error(`npm start has ended:\n${printed}`)));
  });

mkdirSync('build', { recursive: true });
const folder = mkdtempSync('build/size-');
const browser = await chromium.launch({ executablePath: findChromium() });
/**
 * The clock starts after the launch of the browser, whose time is thus not counted.
 */
const begin = performance.now();
const start = spawn('npm start', {
  shell: true,
  detached: process.platform !== 'win32',
  env: { ...process.env, BUILD_FOLDER: folder },
});

try {
  const page = await browser.newPage({ baseURL: await printedOrigin(start) });
  const { readyAt, figures } = await weighSignInPage(page, `${folder}/client`);
  const seconds = (readyAt - begin) / 1000;
  figures.push({
    name: 'from npm start to a usable sign-in page',
    value: `${seconds.toFixed(1)} s`,
    goal: `under ${START_GOAL_SECONDS} s`,
    isReached: seconds < START_GOAL_SECONDS,
  });
  for (const { name, value, goal, isReached } of figures) {
    console.log(`${isReached ? '✓' : '✗'} ${name.padEnd(42)}${value.padEnd(12)}(${goal})`);
  }
  process.exitCode = figures.every((figure) => figure.isReached) ? 0 : 1;
} finally {
  await browser.close();
  // The negative number addresses the whole process group that `detached` created, not just the
  // shell.
  if (start.pid !== undefined) process.kill(process.platform === 'win32' ? start.pid : -start.pid);
  rmSync(folder, { recursive: true, force: true });
}
