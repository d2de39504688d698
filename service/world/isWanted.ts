/** Whether a list's filter lets a value through. An absent or empty wish takes everything. */
export const isWanted = (value: string, wanted?: string): boolean =>
  !wanted || value.toLowerCase() === wanted.toLowerCase();
