function decoded(text: string): string | null {
  try {
    return decodeURIComponent(text);
  } catch {
    return null;
  }
}

/** The file name in a Content-Disposition header, as it was sent; null when there is none. */
export function dispositionFilename(header: string | null | undefined): string | null {
  const encoded = /filename\*=UTF-8''([^;]*)/i.exec(header ?? '')?.[1];
  const name = encoded === undefined ? null : decoded(encoded);
  return (name ?? /filename="?([^";]*)/i.exec(header ?? '')?.[1] ?? '').trim() || null;
}

/** A name from elsewhere without what would lead to another folder or hide its end; empty when nothing is left. */
export function safeFileName(name: string): string {
  const own = name
    .replace(/[\p{Cc}\p{Cf}]/gu, '')
    .replace(/^.*[/\\]/, '')
    .trim();
  return /^\.*$/.test(own) ? '' : own;
}
