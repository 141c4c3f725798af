import { Text, type TextProps } from 'react-native';

import { openAsNamed } from '@/content/markdown/open-as-named';
import { openExternalUrl } from '@/content/markdown/open-external-url';
import { TextLink } from '@/device/views/pressable';
import { useTheme } from '@/ui/theme';

const ADDRESS = /(https?:\/\/[^\s<>"')\]]+)/;

/** Its words are the address itself. Read as words, one that ends a sentence would seem to lead elsewhere. */
const open = (address: string) => openAsNamed(address, '', () => void openExternalUrl(address));

/** Plain text whose web addresses can be pressed. */
export function LinkedText({ children, ...text }: TextProps & { children: string }) {
  const { colors } = useTheme();
  const link = { color: colors.link, textDecorationLine: 'underline' } as const;
  return (
    <Text {...text}>
      {children.split(ADDRESS).map((piece, index) =>
        // Every second piece is an address.
        index % 2 ? (
          <TextLink key={index} style={link} onPress={() => open(piece)}>
            {piece}
          </TextLink>
        ) : (
          piece
        ),
      )}
    </Text>
  );
}
