import { NO_PRICES, type SignalForm } from './SignalForm';

/**
 * Fields that change with the pasted text. Another text empties the prices of the last one. A text that is being deleted,
 * at once or word by word, keeps them.
 */
export function pastedFields(last: string, pasteText: string): Partial<SignalForm> {
  const rest = pasteText.trim();
  const isDeleted = rest === '' || (last.startsWith(rest) && !/\S\s+\S/.test(last.slice(rest.length)));
  return { pasteText, ...(!isDeleted && NO_PRICES) };
}
