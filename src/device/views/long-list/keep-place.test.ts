import { keepPlace, UNSEEN } from './keep-place';

/** A list with one row, laid out as a browser does: it never stands beyond its end. */
function listOf(clientHeight: number, scrollHeight: number) {
  let top = scrollHeight;
  const place = () => ({ top: -view.scrollTop, bottom: view.scrollHeight - view.scrollTop });
  const row = { isConnected: true, getBoundingClientRect: place };
  const view = {
    clientHeight,
    scrollHeight,
    get scrollTop() {
      return (top = Math.min(top, view.scrollHeight - view.clientHeight));
    },
    set scrollTop(next) {
      top = next;
    },
    getBoundingClientRect: () => ({ top: 0 }),
  };
  const options = { folded: 0, followsEnd: true, threshold: 0.2 };
  const look = (last = UNSEEN) => keepPlace(view as never, [row] as never, last, options);
  return { view, look };
}

test.each([
  ['a reader at the end stays there when the view gets higher just as the last row grows', 400, 0, 0],
  ['one who has gone back by a line just as the last row grows stays at that line', 0, -30, 54],
])('%s', (_, higher, way, distanceFromEnd) => {
  const { view, look } = listOf(400, 1000);
  const last = look();
  view.clientHeight += higher;
  view.scrollTop += way;
  view.scrollHeight += 24;
  const { range, scrollTop } = look(last);
  expect(range - scrollTop).toBe(distanceFromEnd);
});
