import { readParams } from './routes';

const CLOSED = undefined;

it.each([
  {
    name: 'ignores a parameter that it does not take',
    route: 'market',
    given: { tab_id: 'my-requests', utm: 'push' },
    taken: { tab_id: 'my-requests' },
  },
  { name: 'opens without an optional parameter', route: 'market', given: undefined, taken: {} },
  {
    name: 'takes a number as a text where it needs a text',
    route: 'company',
    given: { loan_id: 17, tab_id: 42 },
    taken: { loan_id: 17, tab_id: '42' },
  },
  {
    name: 'ignores an optional parameter of the wrong type',
    route: 'company',
    given: { loan_id: 17, tab_id: ['dom', 'about'] },
    taken: { loan_id: 17 },
  },
  {
    name: 'stays closed without a required parameter',
    route: 'company',
    given: { tab_id: 'dom' },
    taken: CLOSED,
  },
  {
    name: 'stays closed if a required parameter has the wrong type',
    route: 'company',
    given: { loan_id: 'abc' },
    taken: CLOSED,
  },
  { name: 'may have a slash in its name', route: 'extra/frost-lottery', given: {}, taken: {} },
  { name: 'is not found by the name of a method', route: 'toString', given: {}, taken: CLOSED },
])('a route named from outside $name', ({ route, given, taken }) => {
  expect(readParams(route, given)).toEqual(taken);
});
