import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import './tryOutSettings.mjs';

/** Whatever a build is made from. */
const SOURCES = ['index.html', 'package-lock.json', 'public', 'service', 'src', 'tsconfig.json', 'vite.config.ts'];

/**
 * @param {string} path
 * @returns {string[]}
 */
function filesIn(path) {
  if (!existsSync(path)) return [];
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
}

/** A text that is another one as soon as a file or a setting of the builds has changed. */
function describeSources() {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('VITE_'));
  const files = SOURCES.concat(readdirSync('.').filter((name) => name.startsWith('.env')))
    .flatMap(filesIn)
    .map((file) => [file, statSync(file).mtimeMs, statSync(file).size]);
  return JSON.stringify([...settings, ...files].sort());
}

/**
 * Builds client and service into a folder, unless what stands there is made from the same files.
 * @param {string} folder
 */
export async function buildWhatChanged(folder) {
  const record = join(folder, 'sources.json');
  const sources = describeSources();
  if (existsSync(record) && readFileSync(record, 'utf8') === sources) return;

  rmSync(record, { force: true });
  const { build } = await import('vite');
  await Promise.all([
    build({ logLevel: 'error', build: { outDir: join(folder, 'client') } }),
    build({
      logLevel: 'error',
      build: { ssr: 'service/serve.ts', outDir: join(folder, 'service'), copyPublicDir: false },
    }),
  ]);
  mkdirSync(folder, { recursive: true });
  writeFileSync(record, sources);
}
