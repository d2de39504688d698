import { ChartLoadingPlaceholder } from '#chart/ChartLoadingPlaceholder';
import type { BotChartProps } from './BotChartProps';

export default function DrawnBotChart({ height }: BotChartProps) {
  return <ChartLoadingPlaceholder height={height} />;
}
