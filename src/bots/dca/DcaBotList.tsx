import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { DcaBot } from '#engines/bots/DcaBot';

export interface DcaBotListProps {
  readonly onOpenBot: (bot: DcaBot) => void;
  readonly onNew: () => void;
  readonly onBack: () => void;
  readonly onNav: NavigateTab;
}

export function DcaBotList(_: DcaBotListProps) {
  return <EmptyScreen name="DCA bots" />;
}
