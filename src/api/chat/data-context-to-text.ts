import { writeBlock } from './agent-text';
import type { IDataContextPartData, IGridSelection, IResourceContext, ISelectedElement } from './chat-context';

/** A piece of a line. Empty pieces are left out. */
type Piece = string | false | null | undefined;

const ELEMENT_INSTRUCTIONS =
  'The user selected these elements in the live preview to edit; inline "@el[label](id:...)" markers in the message ' +
  'text reference them by id. When source is present, it is the file:line:col of the element in the source of the ' +
  'app: edit exactly that place; sourceChain lists the enclosing elements, definition site first, then call site, for ' +
  'shared components. Without source, the class strings are copied verbatim from the source, so searching for them ' +
  'finds the exact code. Apply the requested change to these elements only:';

const join = (pieces: Piece[], separator: string) => pieces.filter(Boolean).join(separator);
const json = (value: unknown) => !!value && JSON.stringify(value);
const line = (label: string, value: Piece) => !!value && `- ${label}: ${value}`;

const section = (heading: string, lines: Piece[] = []) =>
  lines.length > 0 &&
  writeBlock(
    heading,
    lines.flatMap((each) => each || []),
  );

const describeElement = (element: ISelectedElement, index: number) =>
  join(
    [
      `${index + 1}. id=${element.id} <${element.tagName}>`,
      element.sourceLoc && `source=${element.sourceLoc}`,
      element.sourceChain && element.sourceChain.length > 1 && `sourceChain=${element.sourceChain.join(' > ')}`,
      element.text && `text=${JSON.stringify(element.text)}`,
      element.className && `class=${JSON.stringify(element.className)}`,
      ...Object.entries(element.attributes).map(([name, value]) => `${name}=${JSON.stringify(value)}`),
      `path=${JSON.stringify(element.domPath)}`,
    ],
    ' ',
  );

const describeResource = ({ type, id, name, meta }: IResourceContext) =>
  join([`- Type: ${type}`, `ID: ${id}`, name && `Name: ${name}`, !!meta && `Meta: ${JSON.stringify(meta)}`], ', ');

const describeTab = ({ type, id, name, meta }: IResourceContext) => [
  `- Type: ${type}`,
  `- ID: ${id}`,
  line('Name', name),
  line('Meta', json(meta)),
];

const describeRange = ({ rows: [first, last] }: IGridSelection) =>
  `- Rows ${first + 1}-${last + 1}: use get-grid-rows with skip=${first}, take=${last - first + 1}`;

function selectionOf(tab?: IResourceContext): IGridSelection[] {
  const { selection } = (tab?.meta ?? {}) as { selection?: IGridSelection[] };
  return Array.isArray(selection) ? selection : [];
}

/** Writes the context of a message as a text for the agent. It stands before the words of the user. */
export function dataContextToText(data: IDataContextPartData): string {
  const { activeTab, workflowId, actionId } = data;
  const selection = selectionOf(activeTab);
  const sections = [
    section('[Session Context]', [
      `- Project ID: ${data.baseId}`,
      line('User', json(data.user)),
      `- Time: ${data.time}`,
      `- Timezone: ${data.timeZone}`,
    ]),
    section('[Active Tab]', activeTab ? describeTab(activeTab) : []),
    section(`[Selected UI Element(s)]\n${ELEMENT_INSTRUCTIONS}`, data.selectedElements?.map(describeElement)),
    section('[Selected Context Resources]', data.resources?.map(describeResource)),
    !!workflowId &&
      !!actionId &&
      section('[Workflow Context]', [`- Workflow ID: ${workflowId}`, `- Action ID: ${actionId}`]),
    section(`[Selection] ${selection.length} range(s) selected in current view.`, selection.map(describeRange)),
  ];
  return `${join(sections, '\n\n')}\n-----\n`;
}
