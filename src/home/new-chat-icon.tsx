import MessageCircle from 'lucide-react-native/icons/message-circle';
import { StyleSheet, View } from 'react-native';

import { Shape } from '@/device/views/shape';

interface NewChatIconProps {
  size: number;
  color: string;
  plusColor: string;
}

/** A filled speech bubble with a plus in it. */
export const NewChatIcon = ({ size, color, plusColor }: NewChatIconProps) => (
  <View aria-hidden style={{ width: size, height: size }}>
    <MessageCircle size={size} color={color} fill={color} />
    <View style={StyleSheet.absoluteFill}>
      <Shape path="M8 12h8M12 8v8" size={size} stroke={plusColor} />
    </View>
  </View>
);
