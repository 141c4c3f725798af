/*
 * Shows attachment chips in their states and opens the file preview on a list of small files. Most
 * contents are built in this module as data addresses, so they need no server. A press hands files
 * and a start index to the preview store, and the single modal at the end of the page is there to
 * show them.
 */
import { View } from 'react-native';

import { AttachmentChip } from '@/composer/attachments/attachment-chip';
import { FilePreviewModal } from '@/content/files/file-preview-modal';
import { presentFiles, presentPendingFile, type PreviewFile } from '@/content/files/file-preview-store';
import { Button } from '@/ui/button';
import { spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

const PENDING_MS = 1500;

/**
 * The encoding is needed because the contents hold #, line breaks and letters outside ASCII.
 * '#8ec5ff' turns into '%238ec5ff'; left bare, the # would end the data.
 */
const dataUrl = (type: string, content: string) => `data:${type},${encodeURIComponent(content)}`;

const photo = dataUrl(
  'image/svg+xml',
  `<svg xmlns="http://www.w3.org/2000/svg" width="1600" height="1000" viewBox="0 0 16 10">
    <rect width="16" height="10" fill="#8ec5ff"/><circle cx="12" cy="3" r="1.2" fill="#ffd84d"/>
    <path d="M0 10 5 4l4 5 3-3 4 4z" fill="#2f6f4f"/><text x="1" y="9.6" font-size=".4" fill="#fff">Plot 14</text>
  </svg>`,
);

/**
 * `Length` gives the size of the text stream in bytes. The line between `stream` and `endstream`
 * has 46, so a change of its text needs a new number.
 */
const pdf = `%PDF-1.4
1 0 obj <</Type/Catalog/Pages 2 0 R>> endobj
2 0 obj <</Type/Pages/Kids[3 0 R]/Count 1>> endobj
3 0 obj <</Type/Page/Parent 2 0 R/MediaBox[0 0 300 400]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>> endobj
4 0 obj <</Length 46>> stream
BT /F 20 Tf 40 340 Td (Quarterly report) Tj ET
endstream endobj
5 0 obj <</Type/Font/Subtype/Type1/BaseFont/Helvetica>> endobj
trailer <</Root 1 0 R>>`;

/**
 * Covers bold and italic text, ticked and open tasks, and a table with letters outside ASCII.
 */
const markdown = `# Visits

The **north** route takes *two days*.

- [x] Call Ada
- [ ] Book the van

| Day | Customer |
| --- | --- |
| Monday | Ada |
| Tuesday | 佐藤 |`;

const files: PreviewFile[] = [
  { name: 'Plot 14.svg', url: photo, size: 348_160 },
  { name: 'Visits.md', url: dataUrl('text/markdown', markdown), size: 190 },
  { name: 'orders.csv', url: dataUrl('text/csv', 'customer,total\nAda,120\n佐藤,80\n'.repeat(40)) },
  { name: 'Quarterly report.pdf', url: dataUrl('application/pdf', pdf) },
  { name: 'Plan for the customers in the north of the country, second draft.docx', url: '/plan.docx', size: 48_000 },
  { name: 'Broken film.mp4', url: '/broken.mp4' },
  { name: 'Broken photo.jpg', url: '/broken.jpg' },
];

/**
 * Rendered twice by the page: without a colour, and with the bubble's text colour on the bubble's
 * background. The remove handler does nothing, so chips stay after a press.
 */
function Chips({ color }: { color?: string }) {
  const remove = () => {};
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm }}>
      <AttachmentChip name="Plot 14.svg" mimeType="image/svg+xml" thumbnailUri={photo} color={color} />
      <AttachmentChip
        name="Plan for the customers in the north.docx"
        color={color}
        onPress={() => presentFiles(files, 4)}
      />
      <AttachmentChip name="Customers" glyph="table" onRemove={remove} color={color} />
      <AttachmentChip name="Garden" emoji="🌱" onRemove={remove} color={color} />
      <AttachmentChip name="Site visit.mp4" uploading onRemove={remove} color={color} />
      <AttachmentChip name="Site visit.mp4" failed onRemove={remove} color={color} />
    </View>
  );
}

export function FilesPage() {
  const { colors } = useTheme();
  // Opens the preview before the address is known. The call returns a `resolve` function, which
  // gets the address after 1.5 seconds, so the waiting state can be seen in between.
  const openPending = () => {
    const { resolve } = presentPendingFile('Plot 14.svg', 'image/svg+xml');
    setTimeout(() => resolve(photo), PENDING_MS);
  };
  return (
    <GalleryPage>
      <Section title="Chips">
        <Chips />
        <View style={{ padding: spacing.md, backgroundColor: colors.userBubble }}>
          <Chips color={colors.userBubbleText} />
        </View>
      </Section>
      <Section title="Preview">
        {files.map((file, index) => (
          <Button key={file.name} title={file.name} variant="secondary" onPress={() => presentFiles(files, index)} />
        ))}
        <Button title="A single file" variant="secondary" onPress={() => presentFiles(files.slice(0, 1))} />
        <Button title="Address still on its way" variant="secondary" onPress={openPending} />
      </Section>
      <FilePreviewModal />
    </GalleryPage>
  );
}
