import { runStep } from './runStep.mjs';

/**
 * Starts the checks that need no browser.
 * @param {string} unitReport file for the report of the unit tests
 * @param {string} [unitOptions]
 */
export const quickSteps = (unitReport, unitOptions = '') => [
  runStep('format and lint', 'biome ci --colors=off --error-on-warnings'),
  runStep('types of the client', 'tsc --noEmit'),
  runStep('types of the service worker', 'tsc --noEmit -p tsconfig.worker.json'),
  runStep('types of service and tests', 'tsc --noEmit -p tsconfig.node.json'),
  runStep('unit tests', `vitest run --reporter=dot --reporter=json --outputFile.json=${unitReport} ${unitOptions}`),
];
