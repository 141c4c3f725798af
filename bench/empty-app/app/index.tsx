import { Text } from 'react-native';

/** An app that does as little as possible. The start of the client is compared with the start of this app. */
export default function EmptyScreen() {
  return <Text role="heading">Empty</Text>;
}
