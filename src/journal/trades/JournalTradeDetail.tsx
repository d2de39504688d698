/*
 * Puts together what an opened trade shows: jumps to its lenses, its recorded figures, and below
 * them the review form with the screenshots. The form and the gallery are tied to the trade by its
 * id alone. That id is also the key of their wrapper, so showing another trade in the same place
 * mounts both afresh and carries no local state over.
 */
import { reviewScreenshots } from '#core/data/screenshots';
import { useTranslate } from '#i18n/useTranslate';
import { AttachmentGallery } from '#journal/attachments/AttachmentGallery';
import type { JournalLens } from '#journal/figures/lens';
import type { JournalTrade } from '#records/journal';
import { keepFocus } from '#ui/keepFocus';
import { LensJumps } from './LensJumps';
import { TradeReviewForm } from './review/TradeReviewForm';
import { TradeRecord } from './TradeRecord';
import './journalTradeDetail.css';

interface JournalTradeDetailProps {
  readonly trade: JournalTrade;
  /**
   * Left out where the view can't be narrowed; the jumps are then not rendered.
   */
  readonly onSetLens?: ((lens: JournalLens) => void) | undefined;
}

/** Record of a trade, and the trader's review of it. */
export function JournalTradeDetail({ trade, onSetLens }: JournalTradeDetailProps) {
  const t = useTranslate();
  return (
    <section className="journal-trade" ref={keepFocus} tabIndex={-1}>
      {onSetLens && <LensJumps trade={trade} onSetLens={onSetLens} />}
      <TradeRecord of={trade} />
      {/* Only trades with an id can have a review. */}
      {trade.id && (
        <div key={trade.id} className="judged">
          <TradeReviewForm tradeId={trade.id} />
          <AttachmentGallery
            owner={trade.id}
            screenshots={reviewScreenshots(trade.id)}
            title={t('journal.setups.screenshots')}
            emptyHint={t('journal.review.attachmentEmpty')}
          />
        </div>
      )}
    </section>
  );
}
