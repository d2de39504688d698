export type Texts = { readonly [key: string]: string | Texts };

/** Joins the parts of a namespace from several files. Throws if two of them have the same key. */
export function joinTexts(...parts: readonly Texts[]): Texts {
  const joined = new Map<string, string | Texts>();
  for (const [key, text] of parts.flatMap((part) => Object.entries(part))) {
    if (joined.has(key)) throw new Error(`Two texts of one namespace are called ${key}`);
    joined.set(key, text);
  }
  return Object.fromEntries(joined);
}
