import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Whether the component is there, for whoever asks later: when an answer has come, or the user has decided. */
export function useIsOnScreen(): RefObject<boolean> {
  const isOnScreen = useRef(false);
  useLayoutEffect(() => {
    isOnScreen.current = true;
    return () => {
      isOnScreen.current = false;
    };
  }, []);
  return isOnScreen;
}
