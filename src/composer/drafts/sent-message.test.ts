import { leaveOut } from './sent-message';

const message = (id: string, text: string) => ({ id, text, tokens: [] });

test.each<[string, said: string[], text: string, left: string, known: number[]]>([
  ['goes with its blank line', ['Hi', 'Bye'], 'Hi\n\nBye|', 'Bye|', [0]],
  ['leaves what is typed around it', ['Hi'], 'Above\n\nHi \n\nBelow|, too', 'Above\n\nBelow|, too', [0]],
  ['stays when the user has changed it', ['Hi'], 'Hi Ann|', 'Hi Ann|', [0]],
  ['stays when the user has put a line right below it', ['Hi'], 'Hi\nAnn|', 'Hi\nAnn|', [0]],
  ['does not take its words out of another one', ['Yes', 'Yes\n\nNo'], 'Yes\n\nNo|', 'Yes\n\nNo|', [0]],
  ['is one of two that say the same', ['Yes', 'Yes'], 'Yes\n\nYes|', 'Yes|', [1]],
  ['goes from above and from below the caret', ['Hi', 'Bye'], 'Hi\n\nAnd| then\n\nBye', 'And| then', [0, 1]],
  ['leaves the caret at its place', ['Hi', 'Bye'], 'Hi| there\n\nBye', 'Hi| there', [1]],
])('a message that the server has %s', (_, said, marked, left, known) => {
  const messages = said.map((text, index) => message(`m${index}`, text));
  const rest = leaveOut({ text: marked.replace('|', ''), tokens: [] }, messages, (id) => known.includes(+id.slice(1)));
  const caret = rest.moveCaret(marked.indexOf('|'));
  expect(`${rest.text.slice(0, caret)}|${rest.text.slice(caret)}`).toBe(left);
});
