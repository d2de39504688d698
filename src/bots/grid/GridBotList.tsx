import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { GridBot } from '#engines/bots/GridBot';

export interface GridBotListProps {
  readonly onOpenBot: (bot: GridBot) => void;
  /** Begins another bot with this one's settings. */
  readonly onClone: (bot: GridBot) => void;
  readonly onNew: () => void;
  readonly onBack: () => void;
  readonly onNav: NavigateTab;
}

export function GridBotList(_: GridBotListProps) {
  return <EmptyScreen name="Grid bots" />;
}
