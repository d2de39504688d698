import { appendFileSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import react from '@vitejs/plugin-react';
import { build, normalizePath, type Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { contentPolicy } from './scripts/contentPolicy.mjs';

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** `#core/…` stands for src/core/…; only our own rooms, since packages have names that begin with # too. */
const rooms = readdirSync(folder('src'), { withFileTypes: true })
  .filter((entry) => entry.isDirectory())
  .map((entry) => ({ find: `#${entry.name}`, replacement: folder(`src/${entry.name}`) }));

/** Rooms and packages that all screens share. Charts have scripts of their own. */
const PARTS = /src\/(base|records|i18n|engines|core|ui|blocks)\/|node_modules\/(?!lightweight-charts|fancy-canvas)/;

/** The faces that every first screen shows: text and figures. */
const FIRST_FACES = /IBMPlexSans-Regular-Latin1|IBMPlexSansCondensed-Medium-Latin1/;

/** A `NODE_ENV` of the shell would put the slow version of React into a build, or the fast one into tests. */
const setNodeEnv: Plugin = {
  name: 'set-node-env',
  config(_config, { command }) {
    process.env.NODE_ENV = command === 'build' ? 'production' : 'development';
  },
};

/** Lets the browser fetch the first faces while it still reads the styles. */
const preloadFaces: Plugin = {
  name: 'preload-faces',
  transformIndexHtml: (_html, { bundle = {} }) =>
    Object.keys(bundle)
      .filter((file) => FIRST_FACES.test(file))
      .map((file) => ({
        tag: 'link',
        attrs: { rel: 'preload', as: 'font', type: 'font/woff2', crossorigin: true, href: `/${file}` },
      })),
};

/** Notes beside the build which of our files each script was made from; `npm run size` reads it. */
const listModules: Plugin = {
  name: 'list-modules',
  writeBundle({ dir }, bundle) {
    const scripts = Object.values(bundle).flatMap((file) =>
      file.type === 'chunk'
        ? [[file.fileName, file.moduleIds.map((id) => normalizePath(relative(folder('.'), id)))]]
        : [],
    );
    writeFileSync(`${dir}.modules.json`, JSON.stringify(Object.fromEntries(scripts)));
  },
};

const LICENSES = 'licenses.txt';
const FACES = ['@ibm/plex-sans', '@ibm/plex-sans-condensed', '@fontsource/jetbrains-mono'];

/** Vite lists the licences of scripts alone. */
const addFaceLicenses: Plugin = {
  name: 'add-face-licenses',
  writeBundle({ dir }) {
    for (const face of FACES) {
      const home = folder(`node_modules/${face}`);
      const file = readdirSync(home).find((name) => /^license/i.test(name));
      if (!file) throw new Error(`${face} came without its licence`);
      appendFileSync(`${dir}/${LICENSES}`, `\n## ${face}\n\n${readFileSync(`${home}/${file}`, 'utf8')}`);
    }
  },
};

/** The service worker is one script at an address that never changes, and shares no code with the pages. */
const buildWorker: Plugin = {
  name: 'build-worker',
  async writeBundle({ dir }) {
    await build({
      configFile: false,
      logLevel: 'error',
      resolve: { alias: rooms },
      build: {
        outDir: dir,
        emptyOutDir: false,
        copyPublicDir: false,
        target: 'es2022',
        rolldownOptions: { input: folder('src/worker.ts'), output: { format: 'iife', entryFileNames: 'sw.js' } },
      },
    });
  },
};

export default defineConfig(({ mode, isSsrBuild }) => ({
  plugins: [
    setNodeEnv,
    react(),
    ...(isSsrBuild ? [] : [preloadFaces, contentPolicy(), listModules, addFaceLicenses, buildWorker]),
  ],
  resolve: {
    alias: [
      ...rooms,
      { find: '#service', replacement: folder('service') },
      { find: '#scripts', replacement: folder('scripts') },
      { find: '#tests', replacement: folder('tests') },
    ],
  },
  build: {
    outDir: mode === 'workbench' ? 'build/workbench' : 'build/client',
    emptyOutDir: true,
    target: 'es2022',
    license: { fileName: LICENSES },
    rolldownOptions: isSsrBuild
      ? {}
      : {
          output: {
            codeSplitting: {
              // Few large scripts: on a slow line each request costs more than the code that nobody needs yet.
              groups: [
                // Texts change more often than code, and are fetched beside it.
                { name: 'indonesian', test: /src\/i18n\/id\// },
                { name: 'start', tags: ['$initial'] },
                { name: 'parts', test: PARTS, minShareCount: 2 },
              ],
            },
          },
        },
  },
  test: {
    restoreMocks: true,
    setupFiles: ['tests/beginTests.ts'],
    // Tests provoke errors on purpose.
    silent: 'passed-only',
    // A busy machine is no fault.
    testTimeout: 30_000,
    hookTimeout: 120_000,
    pool: 'threads',
    // The `localStorage` of newer versions of Node.js would hide that of happy-dom.
    execArgv: ['--no-experimental-webstorage'].filter((flag) => process.allowedNodeEnvironmentFlags.has(flag)),
    projects: [
      { extends: true, test: { name: 'client', include: ['src/**/*.test.{ts,tsx}'], exclude: ['src/engines/**'] } },
      // Test files of one worker share their modules, and with them the past of the ready-made users, which takes seconds
      // to invent.
      {
        extends: true,
        test: {
          name: 'shared',
          include: ['{service,tests,src/engines}/**/*.test.ts'],
          isolate: false,
          // Each project would run all benchmarks.
          benchmark: { include: [] },
        },
      },
      {
        extends: true,
        test: {
          name: 'screens',
          include: ['tests/**/*.test.tsx'],
          isolate: false,
          environment: 'happy-dom',
          // Arrays are joined with those of all projects.
          setupFiles: ['tests/mockCharts.tsx'],
          benchmark: { include: [] },
        },
      },
    ],
  },
}));
