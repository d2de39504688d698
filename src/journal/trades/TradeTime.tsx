import { useIsTyped } from '#core/forms/useIsTyped';
import { translate } from '#i18n/catalogue';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import { classes } from '#ui/classes';
import { reviewDraft } from './review/reviewForm';

/** Closing time of a trade. An asterisk marks an unsaved review, which a closed row would hide. */
export function TradeTime({ of: { trade, time } }: { readonly of: DatedTrade }) {
  const isUnsaved = useIsTyped(reviewDraft(trade.id));
  const look = classes('n', time !== trade.time && 'with-year');
  if (!isUnsaved) return <span className={look}>{time}</span>;
  return (
    <span className={`${look} wn`} title={translate('journal.log.unsaved')}>
      {time}*
    </span>
  );
}
