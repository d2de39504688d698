/*
 * Puts the chart of a grid bot into the general chart dialog, with the number of grids as its
 * detail, and passes the opening, closing and navigation props on unchanged.
 */
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { GridBotChart } from '#bots/charts/GridBotChart';
import { BotChartDialog } from '#bots/list/BotChartDialog';
import type { GridBot } from '#engines/bots/GridBot';

interface GridChartDialogProps {
  readonly bot: GridBot;
  readonly open: boolean;
  readonly onClose: () => void;
  readonly onNav: NavigateTab;
}

export const GridChartDialog = ({ bot, ...dialog }: GridChartDialogProps) => (
  <BotChartDialog {...dialog} bot={bot} detail={`${bot.gridCount} grids`}>
    <GridBotChart bot={bot} />
  </BotChartDialog>
);
