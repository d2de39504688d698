export type QueryValues = { readonly [key: string]: string | number | boolean | null | undefined };

/**
 * The query text of a request, "?" included, or nothing when no key is left. Missing values leave their key out; the
 * empty text is sent. A key that goes only with a value is written `exchange: exchange || undefined`.
 */
export function buildQuery(values: QueryValues): string {
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries(values)) {
    if (value !== null && value !== undefined) query.append(key, String(value));
  }
  const text = query.toString();
  return text && `?${text}`;
}
