import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function BotsScreen() {
  return <EmptyScreen name="Bots" />;
}
