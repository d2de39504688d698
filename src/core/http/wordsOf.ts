/** A text that can be shown to the user. A blank one is none, nor is the page that a gateway sends for a service that is down. */
export function wordsOf(value: unknown): string | null {
  return typeof value === 'string' && value.trim() && !value.trimStart().startsWith('<') ? value : null;
}
