/*
 * Draws the outcome of an action as an alert note with a visually separate sign before its text,
 * and draws nothing while the result is null.
 */
import { Note } from '#ui/Note';

/** Result of the last action. */
export interface Result {
  readonly isOk: boolean;
  readonly text: string;
}

interface ResultLineProps {
  readonly result: Result | null;
  /** Sign before a failure. */
  readonly sign?: string;
}

export function ResultLine({ result, sign = '✗' }: ResultLineProps) {
  return (
    result && (
      <Note tone={result.isOk ? 'ok' : 'bad'} role="alert">
        <span className="vh">{result.isOk ? '✓' : sign} </span>
        {result.text}
      </Note>
    )
  );
}
