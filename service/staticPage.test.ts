/*
 * Starts the service with a small built client in a temporary folder and requests paths from it.
 * Next to the client folder lie files that must not be reachable, so that a path leading out of
 * the folder would find something and be noticed.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { get, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Service, startService } from './main';
import { staticPage } from './staticPage';

const folder = mkdtempSync(join(tmpdir(), 'corvane-page-'));
let service: Service;

beforeAll(async () => {
  mkdirSync(join(folder, 'client/assets'), { recursive: true });
  // Its name begins with that of the served folder, so comparing paths without a separator at the
  // end would let it through.
  mkdirSync(join(folder, 'client-old'));
  writeFileSync(join(folder, 'client/index.html'), 'the page');
  writeFileSync(join(folder, 'client/assets/a-1.js'), 'script');
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  writeFileSync(join(folder, 'client-old/secret.txt'), 'secret');
  service = await startService({ page: staticPage(join(folder, 'client')) });
});
afterAll(async () => {
  await service.stop();
  rmSync(folder, { recursive: true });
});

/** Sends the path unchanged. `fetch` would normalise it. */
async function open(path: string) {
  const { hostname, port } = new URL(service.origin);
  const response = await new Promise<IncomingMessage>((resolve, reject) => {
    get({ hostname, port, path }, resolve).on('error', reject);
  });
  const { 'content-type': type, 'cache-control': cache } = response.headers;
  return { status: response.statusCode, body: await text(response), type, cache };
}

test('serves files, and the page for all addresses of the client', async () => {
  const page = { status: 200, body: 'the page', type: 'text/html; charset=utf-8', cache: 'no-cache' };
  // The dot in `/login?next=/a.b` is part of the query, so it must not be mistaken for a file
  // extension.
  for (const path of ['/', '/login?next=/a.b', '/settings/profile']) expect(await open(path)).toEqual(page);
  expect(await open('/assets/a-1.js')).toMatchObject({ body: 'script', type: /javascript/, cache: /immutable/ });
  expect(await open('/en/help/'), 'a page of the website').toMatchObject({ body: /Your website/ });
  // A missing file with an extension gives 404 and not the page, so a browser never gets HTML
  // where it expects a script.
  expect(await open('/assets/gone-2.js')).toMatchObject({ status: 404 });
});

// Covers plain and encoded steps to the parent folder, the neighbour with the similar name, a
// doubled slash, a null character that no file name can hold, and an escape sequence that cannot
// be decoded.
test.each([
  '/../secret.txt',
  '/assets/../../secret.txt',
  '/%2e%2e/secret.txt',
  '/..%2fsecret.txt',
  '/../client-old/secret.txt',
  '//secret.txt',
  '/%00.txt',
  '/%E0%A4%A',
])('%s serves no file', async (path) => {
  expect(await open(path)).toMatchObject({ status: 404, body: 'Not found' });
});
