import { memo, type ReactNode, useId, useRef, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Explanation } from './Explanation';
import { Icon } from './Icon';
import { QuestionMark } from './QuestionMark';

interface InfoBadgeProps {
  readonly text: ReactNode;
  /** Label that is explained. Screen readers say "Explanation Profit factor". */
  readonly about?: string;
  /** Replaces the name that is made from `about`. */
  readonly label?: string;
}

/**
 * Small question mark beside a label that opens an explanation. Forms have dozens, so the popover is mounted on the
 * first press.
 */
export const InfoBadge = memo(function InfoBadge({ text, about = '', label }: InfoBadgeProps) {
  const t = useTranslate();
  const [open, setOpen] = useState<boolean | null>(null);
  const badge = useRef<HTMLButtonElement>(null);
  const id = useId();
  return (
    <>
      <button
        ref={badge}
        type="button"
        className="tip"
        aria-label={label ?? `${t('signalMenu.infoAria')} ${about}`.trim()}
        aria-expanded={open === true}
        aria-describedby={open ? id : undefined}
        onClick={(event) => {
          event.stopPropagation();
          // The second click of a double click would close what the first one has opened.
          if (event.detail < 2) setOpen(!open);
        }}
        // The popover lies at the end of the page, so Tab would move the focus there.
        onKeyDown={({ key }) => key === 'Tab' && open && setOpen(false)}
      >
        <span className="vh">?</span>
        <Icon of={QuestionMark} />
      </button>
      {open !== null && (
        <Explanation id={id} of={badge} open={open} onOpenChange={setOpen}>
          {text}
        </Explanation>
      )}
    </>
  );
});
