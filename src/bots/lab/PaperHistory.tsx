import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { BotLabProps } from './BotLab';

/** What paper bots have brought, and the way from one's settings to a real bot. */
export function PaperHistory(_: Pick<BotLabProps, 'onUseSettings'>) {
  return <EmptyScreen name="History" />;
}
