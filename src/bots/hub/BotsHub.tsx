import { EmptyScreen } from '#blocks/screens/EmptyScreen';
import type { BotsView } from '#bots/BotsView';

export interface BotsHubProps {
  readonly onOpen: (view: BotsView) => void;
}

export function BotsHub(_: BotsHubProps) {
  return <EmptyScreen name="Bots" />;
}
