import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import './tryOutSettings.mjs';

/** Files and folders that the builds depend on. */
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

/** Text that changes with every file and setting of the builds. */
function describeSources() {
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('VITE_'));
  const files = SOURCES.concat(readdirSync('.').filter((name) => name.startsWith('.env')))
    .flatMap(filesIn)
    .map((file) => [file, statSync(file).mtimeMs, statSync(file).size]);
  return JSON.stringify([...settings, ...files].sort());
}

/**
 * Builds client and service into a folder, unless it has a build of the same files already.
 * @param {string} folder
 */
export async function buildWhatChanged(folder) {
  const record = join(folder, 'sources.json');
  const sources = describeSources();
  if (existsSync(record) && readFileSync(record, 'utf8') === sources) return;

  rmSync(record, { force: true });
  const { build } = await import('vite');
  await Promise.all([
    // Its warnings tell users to rename a folder in which Vite can't build.
    build({ logLevel: 'warn', build: { outDir: join(folder, 'client') } }),
    build({
      logLevel: 'error',
      build: { ssr: 'service/serve.ts', outDir: join(folder, 'service'), copyPublicDir: false },
    }),
  ]);
  mkdirSync(folder, { recursive: true });
  writeFileSync(record, sources);
}
