import type { TradeSource } from '#records/trading';
import { Source } from '#ui/Source';

/** Who opened a position or placed an order. */
export function RowSource({ of: source }: { readonly of: TradeSource }) {
  const isBot = source === 'AUTO';
  return (
    <Source of={isBot ? 'auto' : 'manual'}>
      <span className="vh">{isBot ? '🤖' : '👤'} </span>
      {source}
    </Source>
  );
}
