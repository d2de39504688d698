/**
 * Gives one general failure message for the actions of paper bots.
 */
export const actions = { actionFailed: 'The action failed' };
