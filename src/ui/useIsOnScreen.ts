import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Whether the component is still mounted, for checks after an answer or a decision of the user. */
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
