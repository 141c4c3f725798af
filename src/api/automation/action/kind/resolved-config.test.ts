import { aiGenerateActionParsedConfigSchema } from './ai-generate';
import { getRecordsActionParsedConfigSchema } from './get-records';
import { httpRequestActionParsedConfigSchema } from './http-request';
import { sendEmailActionParsedConfigSchema } from './send-email';
import { updateRecordActionParsedConfigSchema } from './update-record';

const records = { tableId: 'tbl1' };
const update = (recordId?: unknown) => ({ ...records, recordId, fields: {} });
const mail = { to: 'a@one.example', subject: 'S', body: 'B' };
const request = { url: 'https://one.example', method: 'post' };

test.each([
  ['one record', updateRecordActionParsedConfigSchema, update('rec1'), update('rec1')],
  ['several records', updateRecordActionParsedConfigSchema, update(['rec1', 'rec2']), update(['rec1', 'rec2'])],
  ['no record, and not the record "null"', updateRecordActionParsedConfigSchema, update(null), undefined],
  ['a record that is missing', updateRecordActionParsedConfigSchema, records, undefined],
  ['nobody else to write to', sendEmailActionParsedConfigSchema, { ...mail, cc: null, replyTo: null }, mail],
  ['several addresses', sendEmailActionParsedConfigSchema, { ...mail, to: ['a', 'b'] }, { ...mail, to: 'a,b' }],
  [
    'records of which one has no address',
    sendEmailActionParsedConfigSchema,
    { ...mail, to: ['a', null] },
    { ...mail, to: 'a' },
  ],
  ['only records without an address', sendEmailActionParsedConfigSchema, { ...mail, to: [null] }, undefined],
  ['nobody to write to', sendEmailActionParsedConfigSchema, { ...mail, to: null }, undefined],
  ['no text', sendEmailActionParsedConfigSchema, { ...mail, body: null }, undefined],
  ['no count', getRecordsActionParsedConfigSchema, { ...records, take: null }, { ...records, skip: 0, take: 100 }],
  [
    'a body with members',
    httpRequestActionParsedConfigSchema,
    { ...request, body: { a: [1] } },
    { ...request, body: '{"a":[1]}' },
  ],
  ['no body', httpRequestActionParsedConfigSchema, { ...request, body: null }, request],
  [
    'headers that were left empty',
    httpRequestActionParsedConfigSchema,
    {
      ...request,
      headers: [
        { key: null, value: null },
        { key: 'X-Later', value: undefined },
        { key: '', value: '' },
        { key: 'X-Count', value: 1 },
      ],
    },
    { ...request, headers: [{ key: 'X-Count', value: '1' }] },
  ],
  [
    'a record without attachments',
    aiGenerateActionParsedConfigSchema,
    { prompt: 'P', attachments: [null] },
    { prompt: 'P', attachments: [[]] },
  ],
])('what an action is given when it runs: %s', (_, schema, resolved, expected) => {
  expect(schema.safeParse(resolved).data).toEqual(expected);
});
