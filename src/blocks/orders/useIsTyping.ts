import { useEffect, useState } from 'react';

const isInFigure = () => document.querySelector('input.n:focus') !== null;

/** Whether a figure is being typed: from the first key until Enter, or until its field is left. */
export function useIsTyping(): boolean {
  const [isTyping, setIsTyping] = useState(isInFigure);
  useEffect(() => {
    const begin = () => setIsTyping(isInFigure());
    const end = () => setIsTyping(false);
    // Captured, because React's handler of the same key may already bring a new reason.
    document.addEventListener('input', begin, { capture: true });
    document.addEventListener('focusout', end);
    // by Enter
    document.addEventListener('change', end);
    return () => {
      document.removeEventListener('input', begin, { capture: true });
      document.removeEventListener('focusout', end);
      document.removeEventListener('change', end);
    };
  }, []);
  return isTyping;
}
