import { type ReactElement, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { Button } from '@/ui/button';
import { Icon } from '@/ui/icons/icon';
import { IconButton } from '@/ui/icons/icon-button';
import { ListGroup } from '@/ui/lists/list-group';
import { ListRow, ListValue } from '@/ui/lists/list-row';
import { SearchSheet } from '@/ui/sheets/search-sheet';
import { Sheet, useAfterSheetClosed } from '@/ui/sheets/sheet';
import { TextField } from '@/ui/text-field';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const bases = ['Sales', 'Marketing', 'Product roadmap', 'Recruiting', 'Customer support', 'Office inventory'];
const services = Array.from({ length: 100 }, (_, index) => `${bases[index % bases.length]} connector ${index + 1}`);
const findServices = (query: string) =>
  services.filter((name) => name.toLowerCase().includes(query.trim().toLowerCase()));

/** A button and the sheet that it opens. */
function Example({ title, sheet }: { title: string; sheet: (visible: boolean, close: () => void) => ReactElement }) {
  const [visible, setVisible] = useState(false);
  return (
    <>
      <Button title={title} variant="secondary" onPress={() => setVisible(true)} />
      {sheet(visible, () => setVisible(false))}
    </>
  );
}

/** A menu whose first entry leads to another sheet. The other sheet opens only once the menu has closed. */
function ChatMenu({ visible, close }: { visible: boolean; close: () => void }) {
  const { colors } = useTheme();
  const [name, setName] = useState('Quarterly planning');
  const [renaming, setRenaming] = useState(false);
  const { runAfterClose, onClosed } = useAfterSheetClosed(close);
  return (
    <>
      <Sheet visible={visible} title={name} onClose={close} onClosed={onClosed}>
        <ListRow
          variant="menu"
          title="Rename"
          leading={<Icon name="pencil" size={20} />}
          onPress={() => runAfterClose(() => setRenaming(true))}
        />
        <ListRow variant="menu" title="Archive" leading={<Icon name="archive" size={20} />} onPress={close} />
        <ListRow
          variant="menu"
          title="Delete"
          destructive
          leading={<Icon name="trash" size={20} color={colors.danger} />}
          onPress={close}
        />
      </Sheet>
      <Sheet visible={renaming} title="Rename chat" onClose={() => setRenaming(false)}>
        <View style={{ padding: spacing.lg, gap: spacing.lg }}>
          <TextField aria-label="Name" value={name} onChangeText={setName} autoFocus />
          <Button title="Save" onPress={() => setRenaming(false)} />
        </View>
      </Sheet>
    </>
  );
}

function BaseList({ onPick }: { onPick: () => void }) {
  return (
    <ScrollView>
      {Array.from({ length: 30 }, (_, index) => (
        <ListRow key={index} title={`${bases[index % bases.length]} ${2026 - index}`} onPress={onPick} />
      ))}
    </ScrollView>
  );
}

/** A sheet that opens another one on top of itself. */
function PublishSettings() {
  const [choosing, setChoosing] = useState(false);
  const close = () => setChoosing(false);
  return (
    <View style={{ padding: spacing.lg }}>
      <ListGroup footnote="Everyone with the link can open the app.">
        <ListRow title="Domain" trailing={<ListValue text="planning.example.com" />} />
        <ListRow title="Version" trailing={<ListValue text="3" />} chevron onPress={() => setChoosing(true)} />
      </ListGroup>
      <Sheet visible={choosing} title="Versions" onClose={close}>
        <ListRow title="Version 3" subtitle="Today, 09:12" selected onPress={close} />
        <ListRow title="Version 2" subtitle="Yesterday, 17:40" onPress={close} />
      </Sheet>
    </View>
  );
}

export function SheetsPage() {
  const { colors } = useTheme();
  return (
    <GalleryPage>
      <Section title="Sheets">
        <Example title="Menu" sheet={(visible, close) => <ChatMenu visible={visible} close={close} />} />
        <Example
          title="Long list"
          sheet={(visible, close) => (
            <Sheet
              visible={visible}
              title="Choose a base"
              onClose={close}
              onBack={close}
              headerRight={<IconButton name="plus" accessibilityLabel="New base" onPress={close} />}
            >
              <BaseList onPick={close} />
            </Sheet>
          )}
        />
        <Example
          title="On a grouped surface"
          sheet={(visible, close) => (
            <Sheet visible={visible} title="Publish" surface="grouped" maxHeightRatio={0.94} onClose={close}>
              <PublishSettings />
            </Sheet>
          )}
        />
        <Example
          title="With a header of its own"
          sheet={(visible, close) => (
            <Sheet
              visible={visible}
              onClose={close}
              header={
                <Text style={{ padding: spacing.xl, color: colors.text, fontSize: fontSize.heading }}>
                  Good morning
                </Text>
              }
            >
              <ListRow title="Start a chat" onPress={close} />
            </Sheet>
          )}
        />
        <Example
          title="Busy"
          sheet={(visible, close) => (
            <Sheet visible={visible} title="Publishing" dismissible={false} showGrabber={false} onClose={close}>
              <View style={{ padding: spacing.lg }}>
                <Button title="Stop" variant="danger" onPress={close} />
              </View>
            </Sheet>
          )}
        />
      </Section>
      <Section title="Search sheet">
        <Example
          title="Connectors"
          sheet={(visible, close) => (
            <SearchSheet
              visible={visible}
              onClose={close}
              title="Connectors"
              placeholder="Search"
              empty="No connector has this name"
              filter={findServices}
              renderRow={(name) => <ListRow key={name} title={name} onPress={close} />}
              header={(query) => !query && <ListRow title="Any connector" selected onPress={close} />}
            />
          )}
        />
        <Example
          title="Still loading"
          sheet={(visible, close) => (
            <SearchSheet
              visible={visible}
              onClose={close}
              title="Events"
              placeholder="Search"
              loading
              filter={() => []}
              renderRow={() => <></>}
            />
          )}
        />
      </Section>
    </GalleryPage>
  );
}
