import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useIsOnScreen } from '#ui/useIsOnScreen';
import { ConfirmDangerDialog } from './ConfirmDangerDialog';
import type { ConfirmSpec } from './ConfirmSpec';

interface ConfirmDanger {
  /** Answers whether the user has confirmed; closing the dialog in any other way is a no. */
  confirm(spec: ConfirmSpec): Promise<boolean>;
  /** The dialog; the screen has to draw it somewhere. */
  readonly confirmDangerHost: ReactNode;
}

/** Lets a screen ask before it does something dangerous: `if (await confirm({ … })) closeAll()`. */
export function useConfirmDanger(): ConfirmDanger {
  // What was asked last stays to be seen while the dialog fades out.
  const [request, setRequest] = useState<{ readonly spec: ConfirmSpec; readonly number: number } | null>(null);
  const [open, setOpen] = useState(false);
  const waiting = useRef<((isConfirmed: boolean) => void) | null>(null);
  const isOnScreen = useIsOnScreen();

  const answer = (isConfirmed: boolean) => {
    waiting.current?.(isConfirmed);
    waiting.current = null;
    setOpen(false);
  };

  useEffect(() => () => waiting.current?.(false), []);

  return {
    async confirm(spec) {
      waiting.current?.(false);
      if (!isOnScreen.current) return false;
      // Every request has a dialog of its own, so that a word typed for one never counts for the next.
      setRequest((last) => ({ spec, number: (last?.number ?? 0) + 1 }));
      setOpen(true);
      return new Promise((resolve) => {
        waiting.current = resolve;
      });
    },
    confirmDangerHost: request && (
      <ConfirmDangerDialog
        key={request.number}
        {...request.spec}
        open={open}
        onConfirm={() => answer(true)}
        onClose={() => answer(false)}
      />
    ),
  };
}
