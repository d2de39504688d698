export type QueryValues = { readonly [key: string]: string | number | boolean | null | undefined };

/**
 * Query string of a request, including "?", or an empty string without values. Null and undefined leave their key out,
 * an empty string does not: write `exchange: exchange || undefined` to leave that out too.
 */
export function buildQuery(values: QueryValues): string {
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries(values)) {
    if (value !== null && value !== undefined) query.append(key, String(value));
  }
  const text = query.toString();
  return text && `?${text}`;
}
