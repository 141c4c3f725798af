export type PreviewKind = 'image' | 'video' | 'audio' | 'pdf' | 'markdown' | 'text' | 'office' | 'other';

const OFFICE_TYPE =
  /^application\/(?:msword|vnd\.openxmlformats-officedocument|vnd\.ms-excel|vnd\.ms-powerpoint|vnd\.apple\.|rtf)/;
const TEXT_TYPE = /^(?:text\/.*|application\/(?:json|xml|javascript|typescript|yaml|x-yaml))$/;

/** The first rule that matches decides. */
const KINDS_BY_TYPE: [RegExp, PreviewKind][] = [
  [/^image\//, 'image'],
  [/^video\//, 'video'],
  [/^audio\//, 'audio'],
  [/^application\/(?:x-)?pdf$/, 'pdf'],
  [/^text\/markdown$/, 'markdown'],
  [/^application\/csv$/, 'text'],
  [OFFICE_TYPE, 'office'],
  [TEXT_TYPE, 'text'],
];

const EXTENSIONS: Partial<Record<PreviewKind, string>> = {
  image: 'png jpg jpeg gif webp heic heif bmp svg',
  video: 'mp4 mov m4v webm',
  audio: 'mp3 m4a wav aac ogg',
  pdf: 'pdf',
  office: 'doc docx xls xlsx ppt pptx pages numbers key rtf',
  markdown: 'md markdown',
  text: 'txt csv json xml yaml yml log js ts py sql html',
};

const KINDS_BY_EXTENSION = new Map(
  Object.entries(EXTENSIONS).flatMap(([kind, extensions]) =>
    extensions.split(' ').map((extension) => [extension, kind as PreviewKind]),
  ),
);

/** How a file can be shown. Its type says so; its name does where the type says nothing. */
export function previewKindOf(mimeType: string | undefined, name: string): PreviewKind {
  const type = (mimeType ?? '').toLowerCase().split(';')[0].trim();
  const byType = KINDS_BY_TYPE.find(([pattern]) => pattern.test(type));
  if (byType) return byType[1];
  const extension = /\.([a-z\d]+)$/.exec(name.toLowerCase())?.[1] ?? '';
  return KINDS_BY_EXTENSION.get(extension) ?? 'other';
}

export const hasPreview = (mimeType: string | undefined, name: string): boolean =>
  !['office', 'other'].includes(previewKindOf(mimeType, name));
