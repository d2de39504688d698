import { useState } from 'react';
import { shallow } from 'zustand/shallow';

/** The record of the last drawing as long as the new one holds the same, so that whoever gets it is not drawn again. */
export function useSteady<Values extends object>(next: Values): Values {
  const [last, setLast] = useState(next);
  if (shallow(last, next)) return last;
  setLast(next);
  return next;
}
