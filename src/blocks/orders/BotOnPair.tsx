import { Note } from '#ui/Note';
import { useBotOnPair } from './useBotOnPair';

/** Warns above the button of an order that could be sent, but is refused because of a bot. */
export function BotOnPair({ pair, exchange }: { readonly pair: string; readonly exchange: string }) {
  const warning = useBotOnPair(pair, exchange);
  return (
    warning && (
      <Note role="status" tone="warn" className="reason">
        {warning}
      </Note>
    )
  );
}
