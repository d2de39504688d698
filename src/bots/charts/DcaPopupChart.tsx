import type { DcaBot } from '#engines/bots/DcaBot';
import { DcaLadderChart } from './DcaLadderChart';

interface DcaPopupChartProps {
  readonly bot: DcaBot;
  readonly height?: number;
}

/** A DCA bot with its trades, for who opens it from the list. */
export function DcaPopupChart({ bot, height = 300 }: DcaPopupChartProps) {
  return <DcaLadderChart symbol={bot.pair} exchange={bot.exchange} tf="240" height={height} />;
}
