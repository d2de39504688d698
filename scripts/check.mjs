/*
 * Runs the quick steps side by side, prints their failures and exits with 1 unless all passed.
 */
import { rmSync } from 'node:fs';
import { quickSteps } from './quickSteps.mjs';
import { printFailures } from './runStep.mjs';

const report = `build/check-${process.pid}.json`;
const results = await Promise.all(quickSteps(report));
rmSync(report, { force: true });
printFailures(results);
process.exitCode = results.every((step) => step.hasPassed) ? 0 : 1;
