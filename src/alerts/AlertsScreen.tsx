import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function AlertsScreen() {
  return <EmptyScreen name="Alerts" />;
}
