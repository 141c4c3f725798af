import { createContext, type ReactNode, use, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const VoiceLayerHostContext = createContext<((layer: ReactNode) => void) | undefined>(undefined);

/** Draws the voice overlay of a composer that sits deep inside a screen above all of that screen. */
export function VoiceLayerHost({ children }: { children: ReactNode }) {
  const [layer, setLayer] = useState<ReactNode>();
  return (
    <VoiceLayerHostContext value={setLayer}>
      <View style={styles.host}>
        {children}
        {layer}
      </View>
    </VoiceLayerHostContext>
  );
}

/** Gives a function that hands the overlay to the host above, or nothing if there is no host. */
export const useVoiceLayerHost = () => use(VoiceLayerHostContext);

const styles = StyleSheet.create({ host: { flex: 1 } });
