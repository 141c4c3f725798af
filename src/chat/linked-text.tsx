import { openAsNamed } from '@/content/markdown/open-as-named';
import { openExternalUrl } from '@/content/markdown/open-external-url';
import { type PlainLook, PlainText, WordsLink, wordsLook } from '@/device/views/plain';
import { looksOf } from '@/ui/looks-of';

const ADDRESS = /(https?:\/\/[^\s<>"')\]]+)/;

/** Each link is an element of its own, and thousands of them hold up whoever opens the chat. */
const MAX_LINKS = 200;

/** Words and addresses in turn. The addresses behind the last link count as words. */
function piecesOf(text: string): string[] {
  const pieces = text.split(ADDRESS);
  const rest = pieces.splice(2 * MAX_LINKS);
  return rest.length ? [...pieces, rest.join('')] : pieces;
}

/** How many elements a text takes. */
export const sizeOfLinkedText = (text: string): number => piecesOf(text).length;

const useLinkLook = looksOf(({ link }) => wordsLook({ color: link, textDecorationLine: 'underline' }));

/** Its words are the address itself. Read as words, one that ends a sentence would seem to lead elsewhere. */
const open = (address: string) => openAsNamed(address, '', () => void openExternalUrl(address));

/** Plain text whose web addresses can be pressed. */
export function LinkedText({ children, look }: { children: string; look: PlainLook }) {
  const link = useLinkLook();
  const pieces = piecesOf(children);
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
