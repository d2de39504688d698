/** Whether a value passes a filter. A missing or empty filter accepts everything. */
export const isWanted = (value: string, wanted?: string): boolean =>
  !wanted || value.toLowerCase() === wanted.toLowerCase();
