/*
 * Turns a request path into a file below one folder and sends it with its type and caching rule.
 * The path is decoded first and checked against the folder afterwards, so encoded dots and slashes
 * are judged in their final form. Whatever cannot be decoded, found or read ends in the same 404.
 */
import { readFile } from 'node:fs/promises';
import { extname, resolve, sep } from 'node:path';
import { type Page, send } from './http';

const types: { readonly [ending: string]: string } = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.map': 'application/json',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
};

/** Serves the files of a built client. Paths without a file extension belong to the client and get its page. */
export function staticPage(folder: string): Page {
  const root = resolve(folder);

  async function readAt(path: string): Promise<Buffer | null> {
    // The dot makes the path relative. Without it, `resolve` would take `/a.js` as absolute and
    // drop the root.
    const file = resolve(root, `.${path}`);
    // The separator keeps out neighbours: `client-old` starts with `client`, but not with
    // `client/`.
    return file.startsWith(root + sep) ? readFile(file).catch(() => null) : null;
  }

  return async (request, response) => {
    if (request.method !== 'GET' && request.method !== 'HEAD') return send(response, { status: 405 });
    const path = decodePath(request.url ?? '/');
    // `/settings/profile` has no extension and becomes the page, while `/assets/a-1.js` stays as
    // it is.
    const asked = path !== null && extname(path) ? path : '/index.html';
    const content = path === null ? null : await readAt(asked);
    if (!content) return send(response, { status: 404, body: 'Not found' });
    // The names of built assets change with their content.
    const isForever = asked.startsWith('/assets/');
    response.writeHead(200, {
      'Content-Type': types[extname(asked)] ?? 'application/octet-stream',
      'Content-Length': content.length,
      'Cache-Control': isForever ? 'public, max-age=31536000, immutable' : 'no-cache',
    });
    // A HEAD request gets the same headers, including the length, but no content.
    response.end(request.method === 'HEAD' ? undefined : content);
  };
}

function decodePath(url: string): string | null {
  try {
    return decodeURIComponent(url.split('?', 1)[0] ?? '/');
  } catch {
    // `decodeURIComponent` throws on a malformed escape such as `%E0%A4%A`.
    return null;
  }
}
