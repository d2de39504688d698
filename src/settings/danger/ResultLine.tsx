import { Note } from '#ui/Note';

/** What came of the last press. */
export interface Result {
  readonly isOk: boolean;
  readonly text: string;
}

interface ResultLineProps {
  readonly result: Result | null;
  /** Before what has gone wrong. */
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
