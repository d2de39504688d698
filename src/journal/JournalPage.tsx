import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function JournalPage() {
  return <EmptyScreen name="Journal" />;
}
