function decoded(text: string): string | null {
  try {
    return decodeURIComponent(text);
  } catch {
    return null;
  }
}

/** File name in a Content-Disposition header, not yet made safe. Null without one. */
export function dispositionFilename(header: string | null | undefined): string | null {
  const encoded = /filename\*=UTF-8''([^;]*)/i.exec(header ?? '')?.[1];
  const name = encoded === undefined ? null : decoded(encoded);
  return (name ?? /filename="?([^";]*)/i.exec(header ?? '')?.[1] ?? '').trim() || null;
}

/**
 * Removes folders from a file name, and invisible characters that could disguise its ending. Empty if nothing is left.
 */
export function safeFileName(name: string): string {
  const own = name
    .replace(/[\p{Cc}\p{Cf}]/gu, '')
    .replace(/^.*[/\\]/, '')
    .trim();
  return /^\.*$/.test(own) ? '' : own;
}
