import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { GridBot } from '#engines/bots/GridBot';

export interface GridBuilderProps {
  /** The bot that is edited; without one a new bot is built. */
  readonly initialBot?: GridBot;
  /** A new bot begins with these settings. */
  readonly cloneFrom?: GridBot;
  readonly onClose: () => void;
}

export default function GridBuilder(_: GridBuilderProps) {
  return <EmptyScreen name="Grid bot" />;
}
