import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { build } from 'vite';
import '#scripts/tryOutSettings.mjs';

/**
 * Builds the pages for the browser tests from the current code, into a folder of this run alone. `npm test` has built
 * them already and names its folder in `BUILD_FOLDER`.
 */
export default async function buildPages() {
  if (process.env.BUILD_FOLDER) return undefined;
  mkdirSync('build', { recursive: true });
  const folder = mkdtempSync('build/test-');
  process.env.BUILD_FOLDER = folder;
  await build({ logLevel: 'error', build: { outDir: `${folder}/client` } });
  await build({ logLevel: 'error', mode: 'workbench', build: { outDir: `${folder}/workbench` } });
  return () => rmSync(folder, { recursive: true, force: true });
}
