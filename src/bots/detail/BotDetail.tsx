import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { DcaBot } from '#engines/bots/DcaBot';
import type { GridBot } from '#engines/bots/GridBot';

export type BotDetailProps = (
  | { readonly kind: 'grid'; readonly bot: GridBot }
  | { readonly kind: 'dca'; readonly bot: DcaBot }
) & {
  readonly onBack: () => void;
  readonly onEdit: () => void;
  readonly onNav: NavigateTab;
};

export default function BotDetail({ bot }: BotDetailProps) {
  return <EmptyScreen name={bot.pair} />;
}
