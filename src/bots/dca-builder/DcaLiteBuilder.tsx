import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { DcaBot } from '#engines/bots/DcaBot';

export interface DcaLiteBuilderProps {
  /** The bot that is edited; without one a new bot is built. */
  readonly initialBot?: DcaBot;
  readonly onClose: () => void;
}

export default function DcaLiteBuilder(_: DcaLiteBuilderProps) {
  return <EmptyScreen name="DCA bot" />;
}
