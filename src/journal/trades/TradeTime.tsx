import { useIsTyped } from '#core/forms/useIsTyped';
import { translate } from '#i18n/catalogue';
import type { JournalTrade } from '#records/journal';
import { reviewDraft } from './review/reviewForm';

/** When a trade was closed. A closed row would hide that its review was never saved. */
export function TradeTime({ of: { id, time } }: { readonly of: JournalTrade }) {
  const isUnsaved = useIsTyped(reviewDraft(id));
  if (!isUnsaved) return <span className="n">{time}</span>;
  return (
    <span className="n wn" title={translate('journal.log.unsaved')}>
      {time}*
    </span>
  );
}
