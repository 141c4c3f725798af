/*
 * Shows list rows in groups, as single rows, with a context menu and next to the states a list can
 * have instead of content. ListsPage composes four independent sections. Those that react to a
 * press keep their state locally, so nothing is saved and a remount restores the first picture.
 * Handlers without an effect are there so that a row behaves as pressable.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { Centered } from '@/ui/centered';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { RowContextMenu } from '@/ui/menus/row-context-menu';
import { Screen } from '@/ui/screen';
import { radius, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Placeholder for presses that should be possible but change nothing.
 */
const nothing = () => {};

/**
 * Uses components declared further down. That works because the function declarations are hoisted,
 * and Leading, a const, is read only when a section renders, after the module has been evaluated.
 * The View around ArchivedChats joins its several rows into one block.
 */
export function ListsPage() {
  return (
    <GalleryPage>
      <Section title="Groups">
        <Groups />
      </Section>
      <Section title="Rows">
        <Rows />
      </Section>
      <Section title="Context menu">
        <View>
          <ArchivedChats />
        </View>
      </Section>
      <Section title="States">
        <States />
      </Section>
    </GalleryPage>
  );
}

/**
 * Icon at the start of a row, in the secondary text colour of the theme. The size is fixed so that
 * the titles of neighbouring rows begin at the same place.
 */
const Leading = ({ name }: { name: IconName }) => {
  const { colors } = useTheme();
  return <Icon name={name} size={20} color={colors.textSecondary} />;
};

/**
 * Two groups on the grouped background, which lets the surface of a group stand out. The first
 * mixes a row with a value, a switch and a destructive row, the second has two rows that can't be
 * pressed, one of them with a long address as its value.
 */
function Groups() {
  const { colors } = useTheme();
  // State of the switch row. The press on the row inverts it and the new value comes back through
  // switchedOn, so the row itself does not have to remember anything.
  const [banners, setBanners] = useState(true);
  return (
    <View style={{ padding: spacing.lg, gap: spacing.xl, borderRadius: radius.lg, backgroundColor: colors.grouped }}>
      <ListGroup separatorInset="both" footnote="Replies that finish while you are elsewhere show up as a banner.">
        <ListRow
          variant="menu"
          title="Language"
          leading={<Leading name="globe" />}
          trailing={<ListValue text="English" />}
          chevron
          onPress={nothing}
        />
        <ListRow
          variant="menu"
          title="Banners"
          leading={<Leading name="bell" />}
          switchedOn={banners}
          onPress={() => setBanners(!banners)}
        />
        <ListRow variant="menu" title="Sign out" leading={<Leading name="logout" />} destructive onPress={nothing} />
      </ListGroup>
      <ListGroup>
        <ListRow title="Server" trailing={<ListValue text="https://orvane.intranet.example.com" />} />
        <ListRow title="Version" trailing={<ListValue text="1.0.0" />} />
      </ListGroup>
    </View>
  );
}

/**
 * Two rows that can be selected, then a row with a value, then two compact ones. The long title
 * occurs twice, once with the default line limit and once with two lines, so the difference is
 * visible. The third row also uses fitSubtitle with an address that has no blanks to break at.
 */
function Rows() {
  // Id of the selected row. A single string means that two rows can't be selected at once: a press
  // on the second sets "returns", and the comparison with "crm" in the first turns false in the
  // same render.
  const [base, setBase] = useState('crm');
  return (
    <View>
      <ListRow
        title="Customer relations"
        subtitle="14 tables, 3 apps"
        leading={<Leading name="folder" />}
        selected={base === 'crm'}
        onPress={() => setBase('crm')}
      />
      <ListRow
        title="Fulfilment and returns of the northern warehouses, with all their suppliers"
        subtitle="Shared with you by Amina Okafor and eleven other people of the logistics team"
        leading={<Leading name="folder" />}
        selected={base === 'returns'}
        chevron
        onPress={() => setBase('returns')}
      />
      <ListRow
        title="Fulfilment and returns of the northern warehouses, with all their suppliers"
        numberOfLines={2}
        subtitle="amina.okafor+fulfilment-and-returns@logistics.example.com"
        fitSubtitle
        trailing={<ListValue text="Owner" />}
        chevron
        onPress={nothing}
      />
      <ListRow compact title="Rename" leading={<Leading name="pencil" />} onPress={nothing} />
      <ListRow compact title="Delete" leading={<Leading name="trash" />} destructive onPress={nothing} />
    </View>
  );
}

/**
 * Rows that leave the list when an item of their menu is chosen. Restore and Delete share one
 * handler, since the list looks the same after either.
 */
function ArchivedChats() {
  // The names are the React keys and also what the filter compares, so they must be unique. Two
  // equal names would disappear together.
  const [chats, setChats] = useState(['Quarterly report', 'Supplier contacts', 'Website copy']);
  // Returns an array without a wrapper, so the parent decides about the layout. When the last row
  // has left, the array is empty and nothing is drawn.
  return chats.map((name) => {
    // Keeps the names that differ from this row's. Leaving with "Supplier contacts" gives
    // "Quarterly report" and "Website copy". It filters the list seen by this render, which is
    // enough because rows leave one at a time and each change renders new handlers.
    const leave = () => setChats(chats.filter((chat) => chat !== name));
    return (
      <RowContextMenu
        key={name}
        items={[
          { id: 'restore', title: 'Restore', icon: 'archive-restore', onPress: leave },
          { id: 'delete', title: 'Delete', icon: 'trash', destructive: true, onPress: leave },
        ]}
      >
        <ListRow title={name} subtitle="Archived last week" leading={<Leading name="chat" />} onPress={nothing} />
      </RowContextMenu>
    );
  });
}

/**
 * The loading, empty and failed state side by side. Each has its own frame, because Centered
 * places its content within the space that it is given. The first frame also shows the tone of the
 * sidebar.
 */
function States() {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.lg }}>
      <Frame tone="sidebar">
        <Centered loading />
      </Frame>
      <Frame>
        <Centered title="No routines yet" message="A routine does its work by itself, at the times that you set." />
      </Frame>
      <Frame>
        <Centered
          title="Cannot reach the server"
          message="orvane.example did not answer."
          actionTitle="Retry"
          onAction={nothing}
        />
      </Frame>
    </View>
  );
}

/** A card that stands for a whole screen. */
function Frame({ tone, children }: { tone?: 'sidebar'; children: ReactNode }) {
  // The fixed width and height give the Screen a bounded area inside a page that scrolls. The
  // clipped overflow keeps its background within the rounded corners. Without a tone, undefined is
  // passed on and the Screen uses its own default.
  const { colors } = useTheme();
  return (
    <View
      style={{
        width: 280,
        height: 260,
        borderWidth: 1,
        borderColor: colors.border,
        borderRadius: radius.lg,
        overflow: 'hidden',
      }}
    >
      <Screen tone={tone}>{children}</Screen>
    </View>
  );
}
