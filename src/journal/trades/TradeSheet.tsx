import { useLastKnown } from '#base/useLastKnown';
import type { JournalLens } from '#journal/figures/lens';
import type { JournalTrade } from '#records/journal';
import { Sheet } from '#ui/overlays/Sheet';
import { JournalTradeDetail } from './JournalTradeDetail';

interface TradeSheetProps {
  /** Undefined while no trade is open. */
  readonly trade: JournalTrade | undefined;
  readonly onClose: () => void;
  readonly onSetLens?: ((lens: JournalLens) => void) | undefined;
}

/** Details of a trade on phones. */
export function TradeSheet({ trade, onClose, onSetLens }: TradeSheetProps) {
  const shown = useLastKnown(trade);
  const narrow = (lens: JournalLens) => {
    onSetLens?.(lens);
    // The sheet covers the view that has just been narrowed.
    onClose();
  };
  return (
    <Sheet
      open={trade !== undefined}
      onClose={onClose}
      className="trade-sheet"
      title={
        <>
          <b>{shown?.pair}</b> <span className="mu n">{shown?.time}</span>
        </>
      }
    >
      {shown && <JournalTradeDetail trade={shown} onSetLens={onSetLens && narrow} />}
    </Sheet>
  );
}
