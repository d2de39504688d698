/*
 * Draws the head of a zone step, with a back button, a title and optional extras, and catches the
 * keyboard focus when a step change has lost it.
 */
import { ChevronLeft } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';
import { Button } from '#ui/Button';

interface StepHeadProps {
  readonly title: string;
  readonly onBack: () => void;
  readonly children?: ReactNode;
}

export function StepHead({ title, onBack, children }: StepHeadProps) {
  const back = useRef<HTMLButtonElement>(null);
  // Runs on mount only, and leaves the focus alone if some other element has it.
  useEffect(() => {
    // The pressed button is gone, and the focus with it.
    if (document.activeElement === document.body) back.current?.focus({ preventScroll: true });
  }, []);
  return (
    <div className="zone-head">
      <Button ref={back} look="quiet" size="sm" icon={ChevronLeft} onClick={onBack}>
        Back
      </Button>
      <b>{title}</b>
      {children}
    </div>
  );
}
