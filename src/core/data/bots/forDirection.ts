/** Many texts about bots are worded otherwise for one that sells first: their keys end in "Short". */
export const forDirection = (key: string, { direction }: { readonly direction: string | null }): string =>
  direction === 'short' ? `${key}Short` : key;
