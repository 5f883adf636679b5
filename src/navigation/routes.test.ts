import { readParams } from './routes';

it.each([
  ['market', { tab_id: 'my-requests', utm: 'push' }, { tab_id: 'my-requests' }],
  ['market', undefined, {}],
  ['company', { loan_id: 17, tab_id: 42 }, { loan_id: 17, tab_id: '42' }],
  ['company', { loan_id: 17, tab_id: ['dom', 'about'] }, { loan_id: 17 }],
  ['company', { tab_id: 'dom' }, undefined],
  ['company', { loan_id: 'abc' }, undefined],
  ['extra/frost-lottery', {}, {}],
  ['toString', {}, undefined],
])('%s with %j is opened with %j', (name, given, expected) => {
  expect(readParams(name, given)).toEqual(expected);
});
