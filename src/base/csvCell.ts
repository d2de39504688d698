/**
 * Turns a value into one CSV cell: nothing for null and undefined, JSON for objects, and text that
 * is quoted only where needed.
 */
const PLAIN_NUMBER = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

const quoted = (text: string) => `"${text.replaceAll('"', '""')}"`;

/** Spreadsheets run text that begins like this as a formula. */
const looksLikeFormula = (text: string) => /^[=+\-@\t\r]/.test(text) && !PLAIN_NUMBER.test(text);

export const jsonCell = (value: unknown): string => quoted(JSON.stringify(value));

export function csvCell(value: unknown): string {
  if (value === null || value === undefined) return '';
  if (typeof value === 'number' || typeof value === 'boolean') return String(value);
  if (typeof value !== 'string') return jsonCell(value);
  // The apostrophe comes before the quoting, so `=A1,B2` becomes `"'=A1,B2"`. `-5` is a plain
  // number and stays.
  const text = looksLikeFormula(value) ? `'${value}` : value;
  return /[",\r\n]/.test(text) ? quoted(text) : text;
}
