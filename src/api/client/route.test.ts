import { useRouteTemplate } from './route';

const LOAN = '/loans/{loan_id}/buy?from={loan_id}';

it.each([
  [17, '/loans/17/buy?from=17'],
  ['a b/c', '/loans/a%20b%2Fc/buy?from=a%20b%2Fc'],
  ['№ 5?', '/loans/%E2%84%96%205%3F/buy?from=%E2%84%96%205%3F'],
  [0, '/loans/%7Bloan_id%7D/buy?from=%7Bloan_id%7D'],
  [undefined, '/loans/%7Bloan_id%7D/buy?from=%7Bloan_id%7D'],
  ['..', '/loans/%7Bloan_id%7D/buy?from=%7Bloan_id%7D'],
])('fills a path with %p', (loan_id, expected) => {
  const path = String(useRouteTemplate(LOAN, { loan_id }));
  expect(path).toBe(expected);
  expect(new URL(`http://platform.example${path}`).pathname).toMatch(/^\/loans\/[^/]+\/buy$/);
});
