import { sandboxToolDescriptionSchema, sandboxToolNameSchema, sandboxToolPathSchema } from './sandbox-tool';

const persistent = 'Already persistent';
const foreign = 'Not a tool';

test.each([
  ['.mytool', []],
  ['.tool-data', []],
  ['.local/share/mytool', []],
  ['.local/state/tool.data', []],
  ['.config', [persistent]],
  ['.orvane/anything', [persistent, foreign]],
  ['workspace/x', [persistent, foreign]],
  ['.local', [foreign]],
  ['.cache', [foreign]],
  ['.mytool/cache', [foreign]],
  ['.local/share/.hidden', [foreign]],
  ['~/.mytool', [foreign]],
  ['bin', [foreign]],
  ['..', [foreign]],
])('the path %s of a tool is refused for %j', (path, reasons) => {
  const issues = sandboxToolPathSchema.safeParse(path).error?.issues ?? [];
  expect(issues.map(({ message }) => message)).toEqual(reasons.map((reason) => expect.stringContaining(reason)));
});

test('names look like tools, and descriptions are one line', () => {
  const passes = (schema: typeof sandboxToolNameSchema, ...texts: string[]) =>
    texts.filter((text) => schema.safeParse(text).success);
  expect(passes(sandboxToolNameSchema, 'my-tool@1.0/cli', 'Tool', '-a', '_a', 'a b')).toEqual([
    'my-tool@1.0/cli',
    'Tool',
  ]);
  expect(passes(sandboxToolDescriptionSchema, 'Größe – 漢', 'a\nb', 'a\tb', 'a\u2028b')).toEqual(['Größe – 漢']);
});
