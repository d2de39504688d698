import { useState } from 'react';

/** What a dialog is about, also while it fades out and its store has forgotten it. */
export function useLastShown<Subject>(subject: Subject | null): Subject | null {
  const [last, setLast] = useState(subject);
  if (subject !== null && subject !== last) setLast(subject);
  return subject ?? last;
}
