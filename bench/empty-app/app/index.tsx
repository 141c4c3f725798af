import { Text } from 'react-native';

/** The least that an app can be: what the client's start is measured against. */
export default function EmptyScreen() {
  return <Text role="heading">Empty</Text>;
}
