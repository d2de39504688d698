/**
 * An address that came from outside, as a path of this application; "/" when it leads elsewhere. Browsers take more for
 * another site than "https://…": `//host`, `/\host`, and `/.//host` once its dot is gone.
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
