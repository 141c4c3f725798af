import { MessageCircle } from 'lucide-react-native';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';

const CHATS = Array.from({ length: 15 }, (_, place) => `Chat ${place}`);

/** The picture of a home with nothing behind it: what any app pays that draws one. */
export default function PlainScreen() {
  return (
    <View style={styles.screen}>
      <View style={styles.bar}>
        {['Chats', 'Apps', 'Routines'].map((title) => (
          <Pressable key={title}>
            <Text>{title}</Text>
          </Pressable>
        ))}
      </View>
      <ScrollView>
        {CHATS.map((title) => (
          <Pressable key={title} style={styles.row}>
            <View style={styles.icon}>
              <MessageCircle size={20} color="#666" />
            </View>
            <Text numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: { flexDirection: 'row', justifyContent: 'center', gap: 16, height: 44 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 48, paddingHorizontal: 16 },
  icon: { width: 24, height: 24 },
  title: { flex: 1, fontSize: 16 },
});
