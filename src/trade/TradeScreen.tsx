import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function TradeScreen() {
  return <EmptyScreen name="Trade" />;
}
