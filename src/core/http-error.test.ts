import { extractErrorMessage } from './extract-error-message';
import { HttpError } from './http-error';

test.each([
  [
    'a text',
    new HttpError('Taken', 409),
    { message: 'Taken', status: 409, code: 'internal_server_error', data: undefined },
  ],
  [
    'a text with data',
    new HttpError('Taken', 409, 7),
    { message: 'Taken', status: 409, code: 'internal_server_error', data: 7 },
  ],
  [
    'a body without a message',
    new HttpError({ code: 'not_found' }, 404, 7),
    { message: 'Error', status: 404, code: 'not_found', data: undefined },
  ],
  [
    'a code that is new to this client',
    new HttpError({ code: 'moon_phase', data: 1 }, 400),
    { message: 'Error', status: 400, code: 'moon_phase', data: 1 },
  ],
])('an error made of %s', (_, error, expected) => {
  const { message, status, code, data } = error;
  expect({ message, status, code, data }).toEqual(expected);
});

const circular: Record<string, unknown> = {};
circular.self = circular;

const unreadable = Object.defineProperty({}, 'message', {
  get() {
    throw new Error('closed');
  },
});

test.each([
  ['an exception that says nothing', Object.assign(new Error(''), { name: '' }), 'Unknown error'],
  ['an empty text', '', ''],
  ['a number', 5, 'Unknown error'],
  ['an empty message beside an error text', { message: '', error: 'down' }, 'down'],
  ['a nested error', { message: 3, error: { message: 'deep' } }, 'deep'],
  ['a response body', { responseBody: '{"error":{"message":"quota"}}' }, 'quota'],
  ['a response body that is no JSON', { responseBody: '<html>' }, '{"responseBody":"<html>"}'],
  ['a long record', { text: 'x'.repeat(900) }, `{"text":"${'x'.repeat(491)}`],
  ['a record that cannot be written', circular, 'Unknown error'],
  ['a record that cannot be read', unreadable, 'Unknown error'],
])('the readable line of %s', (_, value, expected) => {
  expect(extractErrorMessage(value)).toBe(expected);
});
