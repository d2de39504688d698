import { existsSync, readFileSync } from 'node:fs';

/**
 * `unsteady` names the tests that failed at first and passed when they were repeated, each with its first error. They
 * count as passed.
 * @typedef {{ passed: number, failed: number, skipped: number, unsteady: string[] }} Counts
 */

/** @param {string} file */
const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : null);

/**
 * Counts in the report of the unit tests; zeros without a report.
 * @param {string} file
 * @returns {Counts}
 */
export function readUnitCounts(file) {
  const report = read(file) ?? { numPassedTests: 0, numFailedTests: 0, numPendingTests: 0, testResults: [] };
  /** @type {{ status: string, assertionResults: { status: string, fullName: string, failureMessages: string[] }[] }[]} */
  const files = report.testResults;
  const broken = files.filter(({ status, assertionResults }) => status === 'failed' && assertionResults.length === 0);
  return {
    passed: report.numPassedTests,
    failed: report.numFailedTests + broken.length,
    skipped: report.numPendingTests,
    unsteady: files
      .flatMap(({ assertionResults }) => assertionResults)
      .filter(({ status, failureMessages }) => status === 'passed' && failureMessages.length > 0)
      .map(({ fullName, failureMessages: [first] }) => `${fullName}\n${first}`),
  };
}

/** @typedef {{ title: string, file: string, tests: { status: string, results: { error?: { message: string } }[] }[] }} Spec */
/** @typedef {{ specs?: Spec[], suites?: Suite[] }} Suite */

/**
 * @param {Suite} suite
 * @returns {Spec[]}
 */
const specsOf = ({ specs = [], suites = [] }) => [...specs, ...suites.flatMap(specsOf)];

/**
 * Counts in the report of the browser tests; zeros without a report.
 * @param {string} file
 * @returns {Counts}
 */
export function readBrowserCounts(file) {
  const report = read(file) ?? { stats: { expected: 0, unexpected: 0, flaky: 0, skipped: 0 }, errors: [] };
  const { stats, errors } = report;
  return {
    passed: stats.expected + stats.flaky,
    failed: stats.unexpected + errors.length,
    skipped: stats.skipped,
    unsteady: specsOf(report)
      .filter(({ tests }) => tests.some(({ status }) => status === 'flaky'))
      .map(({ title, file: from, tests: [test] }) => `${from}: ${title}\n${test?.results[0]?.error?.message}`),
  };
}
