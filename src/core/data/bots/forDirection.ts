/** Key of a text about a bot. Bots that sell first have their own version of many texts, whose keys end in "Short". */
export const forDirection = (key: string, { direction }: { readonly direction: string | null }): string =>
  direction === 'short' ? `${key}Short` : key;
