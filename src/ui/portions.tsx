import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Button } from './button';

interface PortionsProps<Item> {
  items: Item[];
  size: number;
  /** How much an item counts, compared with `size`. By default each counts 1. */
  weigh?: (item: Item) => number;
  /** `room` is what is left of `size` for the last of the items, which may count more than that. */
  children: (items: Item[], room: number) => ReactNode;
}

const ALIKE = () => 1;

/** Draws the first of many things, and more when the user asks: thousands at once would stop the client. */
export function Portions<Item>({ items, size, weigh = ALIKE, children }: PortionsProps<Item>) {
  const [portions, setPortions] = useState(1);
  let room = portions * size;
  let count = 0;
  for (let taken = 0; count < items.length && taken < room; count++) {
    room -= taken;
    taken = weigh(items[count]);
  }
  const rest = items.length - count;
  return (
    <>
      {children(rest > 0 ? items.slice(0, count) : items, room)}
      {rest > 0 && <MoreButton count={rest} onPress={() => setPortions(portions + 1)} />}
    </>
  );
}

function MoreButton({ count, onPress }: { count: number; onPress: () => void }) {
  const { t } = useTranslation();
  return (
    <Button variant="ghost" size="sm" expanded={false} title={t('chat.changes.expand', { count })} onPress={onPress} />
  );
}
