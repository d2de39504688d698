// Runs before the commands of package.json, in any version of Node.js. It may use only syntax that old ones can read.
const version = process.versions.node;
const major = Number(version.split('.')[0]);
const minor = Number(version.split('.')[1]);
const isNewEnough = major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19);
if (!isNewEnough) {
  console.error(`Node.js ${version} is too old for Corvane: please install the current LTS version from nodejs.org.`);
  process.exit(1);
}

const { spawn } = require('node:child_process');
const { existsSync, mkdirSync, readFileSync, statSync, unlinkSync, utimesSync, writeFileSync } = require('node:fs');
require('./endWithParent.cjs');

/** @param {string} file */
const packagesIn = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** This machine's values of the fields by which packages say where they can run. */
const MACHINE = Object.entries({
  os: process.platform,
  cpu: process.arch,
  libc: JSON.stringify(process.report.getReport()).includes('glibcVersionRuntime') ? 'glibc' : 'musl',
});

/** Compares the list of installed packages that npm keeps. It has none for other machines, unless it comes from one. */
function isInstalled() {
  if (!existsSync('node_modules/.package-lock.json')) return false;
  const installed = packagesIn('node_modules/.package-lock.json');
  return Object.entries(packagesIn('package-lock.json')).every(([path, wanted]) => {
    if (path === '') return true;
    if (!installed[path]) return wanted.optional === true;
    if (MACHINE.some(([what, own]) => wanted[what] && !wanted[what].includes(own))) return false;
    return installed[path].version === wanted.version && existsSync(`${path}/package.json`);
  });
}

/** File that exists during an installation and is touched every second: two at a time would ruin both. */
const CLAIM = 'build/installing';

function claimInstallation() {
  mkdirSync('build', { recursive: true });
  try {
    writeFileSync(CLAIM, '', { flag: 'wx' });
  } catch (error) {
    if (!(error instanceof Error && 'code' in error && error.code === 'EEXIST')) throw error;
    return false;
  }
  const touching = setInterval(() => utimesSync(CLAIM, new Date(), new Date()), 1000);
  touching.unref();
  process.on('exit', () => unlinkSync(CLAIM));
  return true;
}

/** Removes a claim that is no longer touched: its process may have been killed. */
function dropOldClaim() {
  try {
    if (Date.now() - statSync(CLAIM).mtimeMs > 10000) unlinkSync(CLAIM);
  } catch (_) {
    // Its process has just removed it.
  }
}

function install() {
  console.log('Installing packages …');
  const hasGroups = process.platform !== 'win32';
  const npm = spawn('npm ci --include=dev --loglevel=error', {
    shell: true,
    detached: hasGroups,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  // npm takes a while to end when asked, and would be in the way of the next start.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => {
      if (hasGroups && npm.pid) process.kill(-npm.pid, 'SIGKILL');
      process.exit(1);
    });
  }
  npm.on('close', (code) => {
    if (code === 0) return;
    console.error('The packages could not be installed; the reason stands above.');
    process.exit(1);
  });
}

function prepare() {
  if (isInstalled()) return;
  if (claimInstallation()) {
    // Another process may have installed the packages between the check and the claim.
    if (!isInstalled()) install();
    return;
  }
  dropOldClaim();
  setTimeout(prepare, 300);
}

prepare();
