import { resolveContextUsage } from './metadata';

test('context usage is told against the window of the model that replied, else of the first one listed', () => {
  const modelUsage = { small: { contextWindow: 10 }, large: { contextWindow: 90 } };
  const windows = ['type@large@Main', 'large', 'type@gone@Main', undefined].map(
    (selectedModel) => resolveContextUsage({ selectedModel, modelUsage, contextWindowUsed: 5 })?.contextWindow,
  );
  expect(windows).toEqual([90, 90, 10, 10]);
  expect(resolveContextUsage({ modelUsage })).toBeUndefined();
});
