import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { findChromium } from './findChromium.mjs';

// Provides a Chromium for the browser tests: the machine's own, Debian's package, or Playwright's download.

const SHELL = 'chromium-headless-shell';
const isRootOnDebian = process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');

/** @param {string} command */
const run = (command) => execSync(command, { stdio: 'inherit' });

if (!findChromium([SHELL]) && isRootOnDebian) {
  try {
    run(`apt-get update -q && DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends ${SHELL}`);
  } catch {
    console.error('The package could not be installed.');
  }
}
if (!findChromium()) run('playwright install chromium');
