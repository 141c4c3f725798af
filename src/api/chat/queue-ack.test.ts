import { readQueueAck } from './queue-ack';

const ack = { queued: true, messageId: 'cmm1' };

test.each([
  ['fills in place and pause', 'data-queue-ack', ack, { ...ack, position: 1, paused: false }],
  ['keeps place 0', 'data-queue-ack', { ...ack, position: 0 }, { ...ack, position: 0, paused: false }],
  [
    'reads a pause by its truth, a place only as a number',
    'data-queue-ack',
    { ...ack, position: '3', paused: 'yes' },
    { ...ack, position: 1, paused: true },
  ],
  ['refuses "queued" as text', 'data-queue-ack', { ...ack, queued: 'true' }, undefined],
  ['refuses an id that is no text', 'data-queue-ack', { ...ack, messageId: 7 }, undefined],
  ['refuses an event without data', 'data-queue-ack', null, undefined],
  ['refuses another event', 'data-steer-ack', ack, undefined],
])('readQueueAck %s', (_, type, data, expected) => {
  expect(readQueueAck({ type, data })).toEqual(expected);
});
