import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export interface HaltedBotListProps {
  readonly onBack: () => void;
}

export function HaltedBotList(_: HaltedBotListProps) {
  return <EmptyScreen name="Halted bots" />;
}
