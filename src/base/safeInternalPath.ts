/**
 * Turns an address from outside into a path of this application, or "/" if it leads elsewhere. Browsers take more than
 * "https://…" for another site: `//host`, `/\host`, and `/.//host` once its dot is removed.
 */
export function safeInternalPath(next: string | null | undefined, origin = globalThis.location.origin): string {
  if (!next?.startsWith('/')) return '/';
  try {
    const url = new URL(next, origin);
    const path = url.pathname + url.search + url.hash;
    return url.origin === origin && new URL(path, origin).origin === origin ? path : '/';
  } catch {
    return '/';
  }
}
