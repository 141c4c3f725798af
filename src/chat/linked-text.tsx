import { openAsNamed } from '@/content/markdown/open-as-named';
import { openExternalUrl } from '@/content/markdown/open-external-url';
import { type PlainLook, PlainText, WordsLink, wordsLook } from '@/device/views/plain';
import { looksOf } from '@/ui/looks-of';

const ADDRESS = /(https?:\/\/[^\s<>"')\]]+)/;

const useLinkLook = looksOf(({ link }) => wordsLook({ color: link, textDecorationLine: 'underline' }));

/** Its words are the address itself. Read as words, one that ends a sentence would seem to lead elsewhere. */
const open = (address: string) => openAsNamed(address, '', () => void openExternalUrl(address));

/** Plain text whose web addresses can be pressed. */
export function LinkedText({ children, look }: { children: string; look: PlainLook }) {
  const link = useLinkLook();
  const pieces = children.split(ADDRESS);
  return (
    <PlainText {...look}>
      {pieces.length === 1
        ? children
        : pieces.map((piece, index) =>
            // Every second piece is an address.
            index % 2 ? (
              <WordsLink key={index} {...link} onPress={() => open(piece)}>
                {piece}
              </WordsLink>
            ) : (
              piece
            ),
          )}
    </PlainText>
  );
}
