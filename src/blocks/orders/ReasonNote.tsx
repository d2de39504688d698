import { useState } from 'react';
import { ConnectKeyButton } from '#blocks/exchange-keys/ConnectKeyButton';
import type { Reason } from '#engines/orders/refusalOf';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { useIsTyping } from './useIsTyping';

interface ReasonNoteProps {
  readonly reason: Reason | null;
  /** The order can be sent all the same. The note appears at once, since later it would move the pressed button. */
  readonly isAdvice?: boolean;
}

/**
 * Says why an order can't be sent yet. Users without a key can connect one here. A reason that comes while a figure is
 * typed waits until its field is left: the "8" of "84000" is no mistake.
 */
export function ReasonNote({ reason, isAdvice = false }: ReasonNoteProps) {
  const t = useTranslate();
  const isTyping = useIsTyping();
  const text = reason && t(reason.key, reason.values);
  const [said, setSaid] = useState<string | null>(null);
  const shown = isTyping && !isAdvice && text !== said ? null : text;
  if (shown !== said) setSaid(shown);
  if (!reason || shown === null) return null;
  const end = reason.key === 'orderPanel.valNoKey' && <ConnectKeyButton size="sm" />;
  return (
    <Note role="status" className="reason late" end={end}>
      {shown}
    </Note>
  );
}
