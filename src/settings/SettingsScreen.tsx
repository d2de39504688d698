import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function SettingsScreen() {
  return <EmptyScreen name="Settings" />;
}
