import { vi } from 'vitest';
import type { BotChartProps } from '#bots/charts/BotChartProps';

// Charts need a canvas, which Node does not have. Bot charts list the titles of their lines instead.
vi.mock('#chart/ChartCardLoader', () => ({ ChartCardLoader: () => null }));
vi.mock('#bots/charts/BotChart', () => ({
  BotChart: ({ header, lines }: BotChartProps) => (
    <>
      {header}
      <ul aria-label="Chart">
        {lines.map(({ key, title }) => (
          <li key={key}>{title}</li>
        ))}
      </ul>
    </>
  ),
}));
