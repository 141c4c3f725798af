const names = ['CONDITIONAL_QUERY_MAX_LIMIT', 'CONDITIONAL_QUERY_DEFAULT_LIMIT'] as const;

const loadWith = (settings: (string | undefined)[]): typeof import('./conditional-query-limit') => {
  names.forEach((name, at) => {
    if (settings[at] !== undefined) process.env[name] = settings[at];
  });
  jest.resetModules();
  const limits = require('./conditional-query-limit');
  names.forEach((name) => delete process.env[name]);
  return limits;
};

test.each([
  [undefined, undefined, [5000, 5000]],
  ['200', '500', [200, 200]],
  [' 1e2 ', '7.9', [100, 7]],
  ['many', '-5', [5000, 5000]],
  ['0', '', [5000, 5000]],
  ['0.5', '0x10', [5000, 5000]],
])('a maximum of %j and a default of %j', (max, standard, expected) => {
  const limits = loadWith([max, standard]);
  expect(names.map((name) => limits[name])).toEqual(expected);
});

test.each([
  [7.9, 7, 7],
  [300, 200, 200],
  [0.5, undefined, 100],
  [NaN, undefined, 100],
  ['7', undefined, 100],
])('the limit %j', (value, clamped, normalized) => {
  const { clampConditionalLimit, normalizeConditionalLimit } = loadWith(['200', '100']);
  expect([clampConditionalLimit(value), normalizeConditionalLimit(value)]).toEqual([clamped, normalized]);
});
