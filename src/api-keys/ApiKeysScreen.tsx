import { EmptyScreen } from '#blocks/screens/EmptyScreen';

export default function ApiKeysScreen() {
  return <EmptyScreen name="API Keys" />;
}
