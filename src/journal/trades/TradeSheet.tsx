import { useLastKnown } from '#base/useLastKnown';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import type { JournalLens } from '#journal/figures/lens';
import { Sheet } from '#ui/overlays/Sheet';
import { JournalTradeDetail } from './JournalTradeDetail';

interface TradeSheetProps {
  /** Undefined while no trade is open. */
  readonly entry: DatedTrade | undefined;
  readonly onClose: () => void;
  readonly onSetLens?: ((lens: JournalLens) => void) | undefined;
}

/** Details of a trade on phones. */
export function TradeSheet({ entry, onClose, onSetLens }: TradeSheetProps) {
  const shown = useLastKnown(entry);
  const narrow = (lens: JournalLens) => {
    onSetLens?.(lens);
    // The sheet covers the view that has just been narrowed.
    onClose();
  };
  return (
    <Sheet
      open={entry !== undefined}
      onClose={onClose}
      className="trade-sheet"
      title={
        <>
          <b>{shown?.trade.pair}</b> <span className="mu n">{shown?.time}</span>
        </>
      }
    >
      {shown && <JournalTradeDetail trade={shown.trade} onSetLens={onSetLens && narrow} />}
    </Sheet>
  );
}
