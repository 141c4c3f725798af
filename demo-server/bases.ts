/** The bases of the demo workspace. */
export const bases = [
  {
    id: 'bseDemo000000000001',
    name: 'Customer onboarding',
    spaceId: 'spcDemo000000000001',
    activeRowCount: 1840,
    trashRowCount: 12,
  },
  {
    id: 'bseDemo000000000002',
    name: 'Lagerbestand Süd',
    spaceId: 'spcDemo000000000001',
    activeRowCount: 620,
    trashRowCount: 0,
  },
  {
    id: 'bseDemo000000000003',
    name: '採用パイプライン',
    spaceId: 'spcDemo000000000002',
    activeRowCount: 75,
    trashRowCount: 3,
  },
];
