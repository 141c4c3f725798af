import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { Button } from './button';

interface PortionsProps<Item> {
  items: Item[];
  size: number;
  children: (items: Item[]) => ReactNode;
}

/** Draws the first of many things, and more when the user asks: thousands at once would stop the client. */
export function Portions<Item>({ items, size, children }: PortionsProps<Item>) {
  const [count, setCount] = useState(size);
  const rest = items.length - count;
  return (
    <>
      {children(rest > 0 ? items.slice(0, count) : items)}
      {rest > 0 && <MoreButton count={rest} onPress={() => setCount(count + size)} />}
    </>
  );
}

function MoreButton({ count, onPress }: { count: number; onPress: () => void }) {
  const { t } = useTranslation();
  return <Button variant="ghost" size="sm" title={t('chat.changes.expand', { count })} onPress={onPress} />;
}
