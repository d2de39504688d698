import { useMemo } from 'react';
import { TF_TO_CODE, tfOfCode } from '#charting/chartTimeframes';
import { listDcaBotEvents } from '#core/api/dcaBots';
import { defineQuery } from '#core/query/defineQuery';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import { stopLossFrom, takeProfitFrom } from '#engines/bots/dcaLevels';
import { DcaLadderChart } from './DcaLadderChart';
import { dcaFills } from './dcaFills';

const tradesQuery = (bot: string) =>
  defineQuery({
    key: ['dca', bot, 'popup-fill-markers'],
    fetch: (token) =>
      listDcaBotEvents(bot, token, { events: 'dca_buy_fill,dca_exit_fill,dca_exit_partial', limit: 5000 }),
    staleTime: 30_000,
  });

interface DcaPopupChartProps {
  readonly bot: DcaBot;
  readonly height?: number;
}

/** A DCA bot with its trades, for who opens it from the list. */
export function DcaPopupChart({ bot, height = 300 }: DcaPopupChartProps) {
  const { id, pair, exchange, direction, signalFilterTf, avgEntry } = bot;
  const events = useServiceQuery(tradesQuery(id)).data?.items;
  const markers = useMemo(() => dcaFills(events ?? [], direction), [events, direction]);
  return (
    <DcaLadderChart
      symbol={pair}
      exchange={exchange}
      tf={TF_TO_CODE[tfOfCode(signalFilterTf) ?? '4h']}
      markers={markers}
      avgEntry={avgEntry}
      tpPrice={takeProfitFrom(bot, avgEntry)}
      slPrice={stopLossFrom(bot, avgEntry)}
      height={height}
    />
  );
}
