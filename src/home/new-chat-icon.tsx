import MessageCircle from 'lucide-react-native/icons/message-circle';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

interface NewChatIconProps {
  size: number;
  color: string;
  plusColor: string;
}

/** A filled speech bubble with a plus in it. */
export const NewChatIcon = ({ size, color, plusColor }: NewChatIconProps) => (
  <View aria-hidden style={{ width: size, height: size }}>
    <MessageCircle size={size} color={color} fill={color} />
    <Svg width={size} height={size} viewBox="0 0 24 24" style={StyleSheet.absoluteFill}>
      <Path d="M8 12h8M12 8v8" fill="none" stroke={plusColor} strokeWidth={2} strokeLinecap="round" />
    </Svg>
  </View>
);
