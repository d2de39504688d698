/*
 * Checks that the result does not depend on the machine: on packages left by another system, on
 * `NODE_ENV` in the shell, or on line ends. The first test runs the real `scripts/prepare.cjs` in
 * a temporary folder with a small made-up project; the others call Vite and `policyFor` directly.
 */
import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { resolveConfig } from 'vite';
import { expect, test, vi } from 'vitest';
import { policyFor } from '#scripts/contentPolicy.mjs';

test('packages that were installed on another system are replaced, and the tools come even if the shell leaves them out', () => {
  const folder = mkdtempSync(join(tmpdir(), 'corvane-start-'));
  const write = (file: string, content: object) => {
    // The `..` removes the file name: for `tool/package.json`, the folder `tool` is created.
    mkdirSync(join(folder, file, '..'), { recursive: true });
    writeFileSync(join(folder, file), JSON.stringify(content));
  };
  const tool = { name: 'tool', version: '1.0.0' };
  // Being optional, a package for an unsuitable system is left out by npm instead of failing the
  // installation.
  const foreign = { version: '1.0.0', optional: true, os: ['plan9'] };
  const wanted = { devDependencies: { tool: 'file:tool' }, optionalDependencies: { foreign: '1.0.0' } };
  const packages = {
    'node_modules/tool': { version: '1.0.0', resolved: 'file:tool', dev: true },
    'node_modules/foreign': foreign,
  };
  write('tool/package.json', tool);
  write('package.json', wanted);
  write('package-lock.json', { lockfileVersion: 3, packages: { '': wanted, ...packages } });
  // npm keeps its record of installed packages in this file, so both count as present until the
  // script looks closer.
  write('node_modules/.package-lock.json', { packages });
  write('node_modules/tool/package.json', tool);
  write('node_modules/foreign/package.json', foreign);

  execFileSync(process.execPath, [resolve('scripts/prepare.cjs')], {
    cwd: folder,
    env: { ...process.env, NODE_ENV: 'production', npm_config_install_links: 'true' },
  });
  expect(['tool', 'foreign'].map((name) => existsSync(join(folder, 'node_modules', name)))).toEqual([true, false]);
  rmSync(folder, { recursive: true });
});

test('a build has the fast version of React, whatever `NODE_ENV` is in the shell', async () => {
  vi.stubEnv('NODE_ENV', 'development');
  // Vite would go on looking for a configuration of PostCSS. Node.js crashes if this thread ends meanwhile.
  const { isProduction } = await resolveConfig({ css: { postcss: {} } }, 'build');
  vi.unstubAllEnvs();
  expect(isProduction).toBe(true);
});

test('a page may run its own scripts, whatever its line ends are', () => {
  const page = '<script>\n  begin();\n</script>';
  // Browsers turn CRLF into LF when they read HTML, so both forms are the same script to them and
  // need the same policy.
  expect(policyFor(page.replaceAll('\n', '\r\n'), '')).toBe(policyFor(page, ''));
});
