/**
 * Error for a journal that fails to load. The key holds the text itself, not a group of texts.
 */
export const summaryLoadError = {
  summaryLoadError: 'The journal could not be loaded.',
};
