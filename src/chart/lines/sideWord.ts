/**
 * Word for line titles; whatever is not exactly `long` becomes SHORT.
 */
export const sideWord = (direction: string): 'LONG' | 'SHORT' => (direction === 'long' ? 'LONG' : 'SHORT');
