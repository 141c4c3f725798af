import { memo, use } from 'react';
import { StyleSheet, View } from 'react-native';

import { BaseHeaderRow } from './base-header-row';
import { ChatRow } from './chat-row';
import { GlidingRow } from './gliding-row';
import type { ListRow } from './list-rows';
import { EmptyRow, LoadingRow, MoreRow, PinnedHeader } from './note-rows';
import { PageHostContext } from './page-host';
import type { PlacedRow } from './place-rows';

function RowContent({ row }: { row: ListRow }) {
  switch (row.kind) {
    case 'pinned':
      return <PinnedHeader />;
    case 'base':
      return <BaseHeaderRow row={row} />;
    case 'chat':
      return <ChatRow row={row} />;
    case 'more':
    case 'failed':
      return <MoreRow row={row} />;
    case 'loading':
      return <LoadingRow />;
    case 'empty':
      return <EmptyRow />;
  }
}

/** Lists build their rows anew for every change, and few of them look different. */
const isSameRow = (a: PlacedRow, b: PlacedRow) =>
  (Object.keys({ ...a, ...b }) as (keyof PlacedRow)[]).every((name) => a[name] === b[name]);

/** A row at its place in the list. */
export const Row = memo(
  function Row({ row }: { row: PlacedRow }) {
    const { glide } = use(PageHostContext)!;
    const { key, top, height } = row;
    const content = <RowContent row={row} />;
    const place = [styles.row, { top, height }];
    return glide ? (
      <GlidingRow rowKey={key} glide={glide} style={place}>
        {content}
      </GlidingRow>
    ) : (
      <View style={place}>{content}</View>
    );
  },
  (a, b) => isSameRow(a.row, b.row),
);

const styles = StyleSheet.create({ row: { position: 'absolute', left: 0, right: 0, justifyContent: 'center' } });
