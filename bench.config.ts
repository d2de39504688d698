import { defineConfig } from '@playwright/test';
import base from './playwright.config';

/** Measures the built client in a browser, one figure after the other. */
export default defineConfig(base, {
  testDir: 'bench',
  testMatch: '*.figure.ts',
  workers: 1,
  timeout: 300_000,
});
