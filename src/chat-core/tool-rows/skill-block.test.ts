import { parseSkillBlock } from './skill-block';

const block = (body: string, attributes = '', rest = '') =>
  parseSkillBlock(`<skill name="pdf" location="/skills/pdf/SKILL.md"${attributes}>\n${body}\n</skill>${rest}`);

const skill = { name: 'pdf', location: '/skills/pdf/SKILL.md' };

test.each([
  [
    'the directory of its references',
    ['References are relative to /skills/x.\n\nRead.'],
    { baseDir: '/skills/x', content: 'Read.' },
  ],
  ['nothing else', ['References are relative to /skills/x.'], { baseDir: '/skills/x', content: '' }],
  [
    'that sentence as the start of a text',
    ['References are relative to /x.\nRead.'],
    { content: 'References are relative to /x.\nRead.' },
  ],
  ['a description, escaped once', ['a', ' description="&amp;quot; &quot;"'], { description: '&quot; "', content: 'a' }],
  ['an empty description', ['a', ' description=""'], { content: 'a' }],
  ['more behind it', ['a\n\nb', '', '\n\nDo it.'], { content: 'a\n\nb' }],
])('a skill with %s', (_, [body, attributes, rest], expected) => {
  expect(block(body, attributes, rest)).toEqual({ ...skill, ...expected });
});

test.each(['Read.', ' <skill name="a" location="b">\nc\n</skill>', '<skill name="a" location="b">c</skill>'])(
  'no skill block: %j',
  (text) => expect(parseSkillBlock(text)).toBeUndefined(),
);
