import { useIsTyped } from '#core/forms/useIsTyped';
import { translate } from '#i18n/catalogue';
import type { JournalTrade } from '#records/journal';
import { reviewDraft } from './review/reviewForm';

/** Closing time of a trade. An asterisk marks an unsaved review, which a closed row would hide. */
export function TradeTime({ of: { id, time } }: { readonly of: JournalTrade }) {
  const isUnsaved = useIsTyped(reviewDraft(id));
  if (!isUnsaved) return <span className="n">{time}</span>;
  return (
    <span className="n wn" title={translate('journal.log.unsaved')}>
      {time}*
    </span>
  );
}
