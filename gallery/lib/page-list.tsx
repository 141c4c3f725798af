import { Link } from 'expo-router';
import { ScrollView, Text } from 'react-native';

import { pages } from './pages';

export function PageList() {
  return (
    <ScrollView contentContainerStyle={{ padding: 24, gap: 16 }}>
      {pages.map(([path, title]) => (
        <Link key={path} href={`/${path}` as '/'}>
          <Text>{title}</Text>
        </Link>
      ))}
    </ScrollView>
  );
}
