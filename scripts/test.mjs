import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { quickSteps } from './quickSteps.mjs';
import { readBrowserCounts, readUnitCounts } from './readCounts.mjs';
import { printFailures, runStep } from './runStep.mjs';
import './tryOutSettings.mjs';

mkdirSync('build', { recursive: true });
const folder = mkdtempSync('build/test-');
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
const unitReport = `${folder}/unit.json`;
const browserReport = `${folder}/browser.json`;
const env = { BUILD_FOLDER: folder, PLAYWRIGHT_JSON_OUTPUT_FILE: browserReport };

const setUp = [
  runStep('Chromium', 'node scripts/getChromium.mjs'),
  runStep('production build', `vite build --outDir ${folder}/client`),
  runStep('workbench build', `vite build --mode workbench --outDir ${folder}/workbench`),
];
// One unsteady test must not hold back a release.
const results = await Promise.all([...quickSteps(unitReport, '--retry=1 --allowOnly=false'), ...setUp]);

// The browser tests run last and alone, because pages need the processor's time.
if ((await Promise.all(setUp)).every((step) => step.hasPassed)) {
  results.push(await runStep('browser tests', 'playwright test --retries=1 --forbid-only --reporter=dot,json', env));
} else {
  results.push({ name: 'browser tests (not run)', hasPassed: false, output: 'They need Chromium and both builds.' });
}
printFailures(results);

const counts = new Map([
  ['unit tests', readUnitCounts(unitReport)],
  ['browser tests', readBrowserCounts(browserReport)],
]);
// The cause may be a fault of the client.
const unsteady = [...counts.values()].flatMap((count) => count.unsteady);
for (const test of unsteady) console.log(`\nPassed only when it was repeated: ${test}`);

/** @param {'passed' | 'failed' | 'skipped'} name */
const total = (name) => [...counts.values()].reduce((sum, count) => sum + count[name], 0);
const failures = results
  .filter(({ name, hasPassed }) => !hasPassed || counts.get(name)?.passed === 0)
  .map((step) => step.name);
// A step that fails without a failed test counts as one, so the last line never says “0 failed” after a failure.
const failed = total('failed') + failures.filter((name) => !counts.get(name)?.failed).length;

console.log(failures.length > 0 ? `\nFailed: ${failures.join(', ')}` : '');
const skipped = total('skipped') ? `, ${total('skipped')} skipped` : '';
const repeated = unsteady.length ? `, ${unsteady.length} passed only when repeated` : '';
console.log(`${total('passed')} passed, ${failed} failed${skipped}${repeated}`);
process.exitCode = failures.length > 0 ? 1 : 0;
