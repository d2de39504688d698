import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { DcaBot } from '#engines/bots/DcaBot';

export interface BotLabProps {
  readonly onBack: () => void;
  readonly onNewPaper: () => void;
  /** Begins a live bot with the settings of a paper bot. */
  readonly onUseSettings: (draft: DcaBot) => void;
}

export default function BotLab(_: BotLabProps) {
  return <EmptyScreen name="Lab" />;
}
