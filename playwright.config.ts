import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/findChromium.mjs';

// Several people may test in one working tree, so each run keeps its traces apart. Workers inherit the name.
process.env.TEST_RUN ??= String(process.pid);

export default defineConfig({
  testDir: 'tests',
  testMatch: '*.spec.ts',
  globalSetup: './tests/buildPages.ts',
  outputDir: `build/test-results/${process.env.TEST_RUN}`,
  fullyParallel: true,
  // Pages wait more than they work.
  workers: '75%',
  reporter: 'list',
  // A slow machine is no fault: these limits only end what would never come.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  use: {
    viewport: { width: 1440, height: 900 },
    timezoneId: 'Asia/Jakarta',
    launchOptions: { executablePath: findChromium() },
    screenshot: 'only-on-failure',
  },
});
