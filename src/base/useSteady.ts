import { useState } from 'react';
import { shallow } from 'zustand/shallow';

/**
 * Returns the object of the last render as long as the fields are the same, so that memoised components don't render
 * again.
 */
export function useSteady<Values extends object>(next: Values): Values {
  const [last, setLast] = useState(next);
  if (shallow(last, next)) return last;
  setLast(next);
  return next;
}
