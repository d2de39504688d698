import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function NewsScreen() {
  return <EmptyScreen name="News" />;
}
