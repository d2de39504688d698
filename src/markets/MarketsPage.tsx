import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function MarketsPage() {
  return <EmptyScreen name="Markets" />;
}
