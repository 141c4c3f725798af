import { classifyChatError } from './classify-chat-error';

const json = (error: object) => JSON.stringify(error);

test.each([
  ['a lost connection', 'The Internet connection appears to be offline', { kind: 'transport' }],
  ['a stream that Android tells of', 'stream was reset: INTERNAL_ERROR', { kind: 'transport' }],
  ['a stream that broke off', 'SSE request failed: 503', { kind: 'transport' }],
  ['a number that only begins like a status', 'SSE request failed: 5031', { kind: 'server' }],
  [
    'a break that the server reports with a code',
    json({ code: 'unknown', data: { cause: ['agent session not found'] } }),
    { kind: 'transport' },
  ],
  [
    'a coded error that talks of the network',
    json({ code: 'rate_limit', message: 'network busy' }),
    { kind: 'server', code: 'rate_limit', description: 'network busy' },
  ],
  [
    'the technical words before the others',
    json({ code: 'constructor', message: 'Oops', technical: 'Disk gone' }),
    { kind: 'server', code: 'constructor', description: 'Disk gone' },
  ],
  [
    'a refusal for credit',
    json({ code: 'credit_insufficient', status: 402, data: { left: 0 } }),
    { kind: 'credit', code: 'credit_insufficient', httpStatus: 402, data: { left: 0 } },
  ],
  [
    'a wrapped refusal for credit',
    'Agent said: {"code":"payment_required"} (final)',
    { kind: 'credit', code: 'payment_required' },
  ],
  ['any other wrapped error', 'Agent said: {"code":"sandbox_busy"}', { kind: 'server' }],
  [
    'an error with a wording of its own',
    json({ code: 'idle_timeout', data: { seconds: 30 } }),
    { kind: 'coded', copy: { description: 'idleTimeout' }, params: { seconds: 30, max: '?' } },
  ],
  [
    'a provider that says nothing',
    json({ code: 'sandbox_provider_error', message: '' }),
    { kind: 'provider', message: undefined },
  ],
  ['JSON without a code', json({ message: 'Too many files' }), { kind: 'server', description: 'Too many files' }],
  ['plain words', 'Too many files', { kind: 'server' }],
])('%s', (_, message, expected) => {
  const found = classifyChatError({ message });
  expect(found).toMatchObject(expected);
  expect('description' in found).toBe('description' in expected);
});

test('a failed fetch is a break whatever it says, but neither a fault in the program nor what the server says with a code', () => {
  expect(classifyChatError(new TypeError('null')).kind).toBe('transport');
  expect(classifyChatError(new TypeError('x is not a function')).kind).toBe('server');
  expect(classifyChatError(new TypeError("Cannot read properties of null (reading 'id')")).kind).toBe('server');
  expect(classifyChatError(new TypeError('Cannot convert null value to object')).kind).toBe('server');
  expect(classifyChatError(new TypeError(json({ code: 'sandbox_busy' }))).kind).toBe('coded');
});
