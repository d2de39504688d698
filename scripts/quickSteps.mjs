import { runStep } from './runStep.mjs';

/**
 * The steps that need no browser and take seconds.
 * @param {string} unitReport where the unit tests leave their report
 */
export const quickSteps = (unitReport) => [
  runStep('format and lint', 'biome ci --colors=off --error-on-warnings'),
  runStep('types of the client', 'tsc --noEmit'),
  runStep('types of the service worker', 'tsc --noEmit -p tsconfig.worker.json'),
  runStep('types of service and tests', 'tsc --noEmit -p tsconfig.node.json'),
  runStep('unit tests', `vitest run --reporter=default --reporter=json --outputFile.json=${unitReport}`),
];
