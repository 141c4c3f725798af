import { useRef, useState } from 'react';
import { type TextInput, View } from 'react-native';

import { Composer } from '@/composer/composer';
import { useFieldVoice } from '@/composer/voice/field-voice';
import { VoiceLayerHost } from '@/composer/voice/voice-layer-host';
import { TextField } from '@/ui/text-field';

import { GalleryPage, Section } from '../lib/gallery-page';

/** An empty field that can be held to talk. */
export function VoicePage() {
  const input = useRef<TextInput>(null);
  const [text, setText] = useState('');
  const [focused, setFocused] = useState(false);
  const voice = useFieldVoice({
    resting: !text && !focused,
    onTranscript: (spoken) => setText((typed) => (typed ? `${typed} ${spoken}` : spoken)),
    onTap: () => input.current?.focus(),
  });
  return (
    <VoiceLayerHost>
      <GalleryPage>
        <Section title="A field of a form">
          <View>
            <TextField
              ref={input}
              multiline
              value={text}
              onChangeText={setText}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
              aria-label="Your idea"
              placeholder="Type an idea, or hold to speak…"
              style={{ height: 120 }}
            />
            {voice.overlay}
          </View>
        </Section>
        <Section title="A composer of one line, deep inside its screen">
          <Composer compact inline busy={false} baseId="bse1" onSend={() => 'sent'} onStop={() => {}} />
        </Section>
      </GalleryPage>
      {voice.layer}
    </VoiceLayerHost>
  );
}
