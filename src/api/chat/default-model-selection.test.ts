import { getDefaultModelSelection } from './default-model-selection';
import { formatCreditRatio, getOfferedTierModelKey, type IModelTiers, MODEL_TIER_IDS } from '../admin/model-tier';

const lg = { selection: 'lg', modelKey: 'L', modelTier: 'lg' };

test.each<[string, IModelTiers | undefined, string, object | undefined]>([
  ['md and sm run on lg when they have no model', { xl: '', lg: 'L' }, '-LLL', lg],
  [
    'the default tier is offered although it is hidden',
    { xl: 'X', lg: 'L', defaultTier: 'xl', hiddenTiers: ['xl', 'md'] },
    'XL-L',
    { selection: 'xl', modelKey: 'X', modelTier: 'xl' },
  ],
  ['without a model for xl the default is lg', { lg: 'L', defaultTier: 'xl' }, '-LLL', lg],
  [
    'lg still names the default when neither it nor xl is offered',
    { lg: 'L', defaultTier: 'xl', hiddenTiers: ['lg'] },
    '--LL',
    { selection: 'L', modelKey: 'L' },
  ],
  ['models of the space have no tiers', { lg: 'L', fromSpaceModels: true }, '----', { selection: 'L', modelKey: 'L' }],
  ['no configuration', undefined, '----', undefined],
])('%s', (_, tiers, offered, selection) => {
  expect(MODEL_TIER_IDS.map((tier) => getOfferedTierModelKey(tiers, tier) ?? '-').join('')).toBe(offered);
  expect(getDefaultModelSelection(tiers)).toEqual(selection);
});

test.each([
  [1, '1.0×'],
  [1.04, '1.1×'],
  [0.1 + 0.2, '0.3×'],
  [-1.25, '-1.2×'],
  [Infinity, undefined],
  [undefined, undefined],
])('a credit ratio of %d is shown as %s', (ratio, text) => {
  expect(formatCreditRatio(ratio)).toBe(text);
});
