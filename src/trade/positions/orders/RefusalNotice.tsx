import type { ReactNode } from 'react';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { isOtherReason, rejectReasonCode } from './rejectReasonCode';

interface RefusalNoticeProps {
  /** Says what has happened. */
  readonly title: string;
  /** Shown between the title and the reason. */
  readonly detail?: string;
  readonly exchange: string;
  readonly reason: string | null | undefined;
  /** The exchange's own words, shown if we have no text for the reason. */
  readonly quote: string | null | undefined;
  readonly hasHint?: boolean;
  /** Says what happens next. */
  readonly children?: ReactNode;
  readonly end?: ReactNode;
}

/** Says why the exchange refused an order. */
export function RefusalNotice(props: RefusalNoticeProps) {
  const { title, detail, exchange, reason, quote, hasHint, children, end } = props;
  const t = useTranslate();
  const code = rejectReasonCode(reason);
  const ex = exchangeDisplayName(exchange);
  return (
    <Note tone="warn" role="status" end={end}>
      <b>{title}</b> {detail && `${detail} `}
      {t(`positionsCard.tolakSebab_${code}`, { ex })}{' '}
      {isOtherReason(code) && quote && `${t('positionsCard.tolakKutipan', { ex, kutipan: quote })} `}
      {hasHint && `${t(`positionsCard.tolakHint_${code}`, { ex })} `}
      {children}
    </Note>
  );
}
