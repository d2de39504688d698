import { useEffect, useState } from 'react';
import { afterPainting } from './afterPainting';

/** False while a screen is first drawn: what is dear, or out of sight, can wait until the rest has been painted. */
export function useIsPainted(): boolean {
  const [isPainted, setIsPainted] = useState(false);
  useEffect(() => afterPainting(() => setIsPainted(true)), []);
  return isPainted;
}
