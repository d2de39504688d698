import { memo, type ReactNode } from 'react';
import { symbolUsageQuery } from '#core/data/bots/builderQueries';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

interface SharedPositionProps {
  readonly exchange: string;
  readonly symbol: string;
}

const TAGS = {
  b: (run: ReactNode) => <b>{run}</b>,
  // The note already has an icon.
  i: (run: ReactNode) => <span className="vh">{run}</span>,
};

/** Warns that the bot is refused, because the user or a DCA bot trades the same pair. Other grids don't count. */
export const SharedPosition = memo(function SharedPosition({ exchange, symbol }: SharedPositionProps) {
  const t = useTranslate();
  const { manual_open: byHand, dca_active: byDca } = useServiceQuery(symbolUsageQuery(exchange, symbol)).data ?? {};
  if (!byHand && !byDca) return null;
  const who = byHand && byDca ? 'sharedBoth' : byHand ? 'sharedManual' : 'sharedDca';
  return (
    <Note tone="warn">
      <RichText
        text="gridBuilder.sharedPosition"
        tags={TAGS}
        values={{ what: t(`gridBuilder.${who}`), pair: symbol, exchange }}
      />
    </Note>
  );
});
