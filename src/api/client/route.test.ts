import { useRouteTemplate } from './route';

const LOAN = '/loans/{loan_id}/buy?from={loan_id}';
const UNFILLED = '/loans/%7Bloan_id%7D/buy?from=%7Bloan_id%7D';

it.each([
  ['fills in a number', 17, '/loans/17/buy?from=17'],
  ['encodes a space and a slash', 'a b/c', '/loans/a%20b%2Fc/buy?from=a%20b%2Fc'],
  ['encodes other signs and letters', '№ 5?', '/loans/%E2%84%96%205%3F/buy?from=%E2%84%96%205%3F'],
  ['keeps the placeholder for 0', 0, UNFILLED],
  ['keeps the placeholder without a value', undefined, UNFILLED],
  ['keeps the placeholder for dots, which would lead to another path', '..', UNFILLED],
])('%s', (_name, loan_id, expected) => {
  const path = String(useRouteTemplate(LOAN, { loan_id }));
  expect(path).toBe(expected);
  expect(new URL(`http://platform.example${path}`).pathname).toMatch(/^\/loans\/[^/]+\/buy$/);
});
