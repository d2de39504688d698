import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { DcaBot } from '#engines/bots/DcaBot';

export interface DcaBuilderProps {
  /** The bot that is edited; without one a new bot is built. */
  readonly initialBot?: DcaBot;
  /** A new bot begins with these settings. */
  readonly cloneFrom?: DcaBot;
  /** The new bot trades without money. */
  readonly paperMode?: boolean;
  readonly onClose: () => void;
}

export default function DcaBuilder(_: DcaBuilderProps) {
  return <EmptyScreen name="DCA bot" />;
}
