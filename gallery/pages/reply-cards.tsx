import { useState } from 'react';
import { Text, View } from 'react-native';

import type { IResourceOperation } from '@/api/chat/resource-changes';
import { CompletionSummary } from '@/chat/cards/completion-summary';
import { PresentedFilesCard } from '@/chat/cards/presented-files-card';
import { ResourceChangesCard } from '@/chat/cards/resource-changes-card';
import { DEMO_GALLERY } from '@/chat-core/demo/demo-gallery';
import type { PresentedFile } from '@/chat-core/files/presented-file';
import type { SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import type { MessageFeedback } from '@/chat-core/messages/assistant-meta';
import { groupResourceOperations } from '@/chat-core/resource-changes/resource-group';
import { buildTimeline } from '@/chat-core/timeline/build-timeline';
import { ListRow } from '@/ui/lists/list-row';
import { DetailsMenu } from '@/ui/menus/details-menu';
import { fontSize, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Computed once at load from the demo message that Summary uses as well, so the file card, the
 * changes and the summary belong to the same reply.
 */
const { files, resourceGroups } = buildTimeline(DEMO_GALLERY[1], '');

/**
 * The helpers it uses are consts declared below. That is fine inside the function, which runs
 * after the whole module has been evaluated; a call to pictures here at the top level, above its
 * declaration, would throw. Three file cards cover many files, a single picture and two pictures
 * without a client. The second changes card also gets a resolveName that answers "Orders" for
 * whatever it is asked.
 */
export function ReplyCardsPage() {
  const { colors } = useTheme();
  const [opened, setOpened] = useState('');
  // Joins the mode and the name into one text for the line at the bottom. The changes cards write
  // their path into the same state, so the latest action wins.
  const openFile = (file: PresentedFile, mode: string) => setOpened(`${mode} ${file.name}`);
  return (
    <GalleryPage>
      <Section title="Files and images">
        <PresentedFilesCard files={[...files, ...pictures(9)]} filesClient={filesClient} onOpen={openFile} />
        <PresentedFilesCard files={pictures(1)} filesClient={filesClient} onOpen={openFile} />
        <PresentedFilesCard files={pictures(2)} onOpen={openFile} />
      </Section>
      <Section title="Resource changes">
        <ResourceChangesCard groups={resourceGroups} onOpenPath={setOpened} />
        <ResourceChangesCard groups={otherGroups} onOpenPath={setOpened} resolveName={() => 'Orders'} />
      </Section>
      <Section title="Summary of a reply">
        <Summary />
      </Section>
      <Section title="Details menu">
        <Languages />
      </Section>
      <Text accessibilityLiveRegion="polite" style={{ color: colors.muted, fontSize: fontSize.caption }}>
        Opened: {opened || 'nothing yet'}
      </Text>
    </GalleryPage>
  );
}

/**
 * Makes the given number of pictures, counted from 1: pictures(2) gives lighthouse-1.png and
 * lighthouse-2.png. The number in outputPath is more than a label, since paint derives the colour
 * from it. The size of 1024 by 512 has the same 2:1 shape as the painted SVG, so a frame laid out
 * from these members fits the picture.
 */
const pictures = (count: number): PresentedFile[] =>
  Array.from({ length: count }, (_, index) => ({
    name: `lighthouse-${index + 1}.png`,
    outputPath: `/outputs/lighthouse-${index + 1}.png`,
    extension: 'PNG',
    mimeType: 'image/png',
    toolCallId: 'paint',
    origin: 'generate_image',
    width: 1024,
    height: 512,
  }));

/** Gives a picture in a colour that depends on its path. The second picture can't be read. */
const paint = async (path: string) => {
  // Takes the first run of digits in the path: "/outputs/lighthouse-3.png" gives 3 and a hue of
  // 120. A path without digits makes exec return null, which Number turns into 0, so it gets hue 0
  // instead of an error.
  const hue = 40 * Number(/\d+/.exec(path));
  // Picture 2 has 40 * 2 = 80. As the function is async, the throw reaches the card as a rejected
  // promise, like a failed request. The first file card contains this picture and so shows the
  // failure among readable ones.
  if (hue === 80) throw new Error('No such file');
  // The percent signs of the colour need the encoding as much as the # does, because a raw % would
  // be read as the start of an escape.
  return `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20" width="1024" height="512">
      <rect width="40" height="20" fill="hsl(${hue} 60% 70%)"/><circle cx="20" cy="10" r="6" fill="#fff"/>
    </svg>`,
  )}`;
};
/**
 * Has two of the client's methods, both answered by paint. The cast through unknown silences the
 * compiler about the others, so a card that starts to call another one fails at run time and needs
 * it added here.
 */
const filesClient = { contentUrl: paint, thumbnailUrl: paint } as unknown as SandboxFilesClient;

/**
 * Fills in what the sample operations have in common. The members are spread last and can override
 * it, for example with success: false. The cast is needed because a Partial does not prove that
 * the required members are there, so callers have to supply them.
 */
const change = (id: string, command: string, members: Partial<IResourceOperation>) =>
  ({ id, command, baseId: 'bse1', success: true, ...members }) as IResourceOperation;

/**
 * Four new fields in one table. The index makes both the operation id and the resourceId unique,
 * from field-0 with fld0 to field-3 with fld3.
 */
const fields = ['Customer', 'Total', 'Shipped on', 'Tracking number of the carrier'].map((name, index) =>
  change(`field-${index}`, 'field:create', {
    resourceType: 'field',
    action: 'create',
    resourceId: `fld${index}`,
    tableId: 'tblOrders',
    name,
  }),
);

/**
 * Other kinds of operations: fields and a view in the same table, a deleted table and a routine
 * that was run. The grouping is left to groupResourceOperations, so the card gets the shape it
 * would have in a chat. The run is marked by routine.method, while its action stays "update".
 */
const otherGroups = groupResourceOperations([
  ...fields,
  change('view', 'view:delete', {
    resourceType: 'view',
    action: 'delete',
    resourceId: 'viw1',
    tableId: 'tblOrders',
    name: 'Late orders',
  }),
  change('table', 'table:delete', {
    resourceType: 'table',
    action: 'delete',
    resourceId: 'tblOld',
    name: 'Orders before the move to the new warehouse in the north',
  }),
  change('routine', 'routine:run', {
    resourceType: 'routine',
    action: 'update',
    resourceId: 'rtn1',
    name: 'Weekly report to the sales team',
    routine: { method: 'run', runId: 'run1' },
  }),
]);

/**
 * The first summary takes feedback, the second has no handler. Both read the same message, so a
 * vote given in the first is passed to the second too.
 */
function Summary() {
  const [feedback, setFeedback] = useState<MessageFeedback>(null);
  // Copies the demo message instead of changing it, since the constant is shared with the timeline
  // above.
  const message = { ...DEMO_GALLERY[1], feedback: { type: feedback } };
  // Plays a successful save. The state changes after half a second and before the promise resolves
  // with true, so the message has its new feedback on the way when the caller continues. The id is
  // ignored because there is just one message.
  const save = async (_id: string, value: MessageFeedback) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    setFeedback(value);
    return true;
  };
  return (
    <View>
      <CompletionSummary message={message} onFeedback={save} />
      <CompletionSummary message={message} />
    </View>
  );
}

/**
 * The menu changes the language, and the row inside it, which opens the menu, shows the title of
 * the chosen one.
 */
function Languages() {
  const [language, setLanguage] = useState('de');
  // The title is the language's own name and the subtitle the English one. The ids must be unique,
  // because both the selection and the subtitle of the row are found by them.
  const items = [
    { id: 'de', title: 'Deutsch', subtitle: 'German' },
    { id: 'fr', title: 'Français', subtitle: 'French' },
    { id: 'ja', title: '日本語', subtitle: 'Japanese' },
  ];
  return (
    <DetailsMenu items={items} selectedId={language} onSelect={setLanguage} accessibilityLabel="Language">
      <ListRow title="Language" subtitle={items.find(({ id }) => id === language)?.title} />
    </DetailsMenu>
  );
}
