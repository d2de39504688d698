import { existsSync, readFileSync } from 'node:fs';

/**
 * `repeated` tests failed at first and passed when they were repeated. They count as passed.
 * @typedef {{ passed: number, failed: number, skipped: number, repeated?: number }} Counts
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
  /** @type {{ status: string, assertionResults: unknown[] }[]} */
  const files = report.testResults;
  const broken = files.filter(({ status, assertionResults }) => status === 'failed' && assertionResults.length === 0);
  return {
    passed: report.numPassedTests,
    failed: report.numFailedTests + broken.length,
    skipped: report.numPendingTests,
  };
}

/**
 * Counts in the report of the browser tests; zeros without a report.
 * @param {string} file
 * @returns {Counts}
 */
export function readBrowserCounts(file) {
  const { stats, errors } = read(file) ?? {
    stats: { expected: 0, unexpected: 0, flaky: 0, skipped: 0 },
    errors: [],
  };
  return {
    passed: stats.expected + stats.flaky,
    failed: stats.unexpected + errors.length,
    skipped: stats.skipped,
    repeated: stats.flaky,
  };
}
