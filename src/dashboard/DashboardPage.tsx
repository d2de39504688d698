import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function DashboardPage() {
  return <EmptyScreen name="Dashboard" />;
}
