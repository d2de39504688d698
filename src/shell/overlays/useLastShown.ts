import { useState } from 'react';

/** Subject of a dialog. It is kept while the dialog fades out, although the store has dropped it. */
export function useLastShown<Subject>(subject: Subject | null): Subject | null {
  const [last, setLast] = useState(subject);
  if (subject !== null && subject !== last) setLast(subject);
  return subject ?? last;
}
