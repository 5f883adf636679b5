import { readSignInLink } from './signInLink';

const TOKENS = 'access_token=a%2B1&refresh_token=r';

it.each([
  ["with the app's own scheme", `org.example.investor://login?${TOKENS}`],
  ['with more slashes and a fragment', `org.example.investor:///login/?${TOKENS}#end`],
  ['to the website, with more parameters', `https://platform.example/login?from=mail&${TOKENS}`],
])('a link %s signs in', (_, address) => {
  expect(readSignInLink(address)).toEqual({ access: 'a+1', refresh: 'r' });
});

it.each([
  ['to another screen', `org.example.investor://profile?${TOKENS}`],
  ['to a host named "login"', `https://login/?${TOKENS}`],
  ['to a deeper page', `https://platform.example/account/login?${TOKENS}`],
  ['without tokens', 'org.example.investor://login'],
  ['with an empty token', 'org.example.investor://login?access_token=a&refresh_token='],
])('a link %s signs nobody in', (_, address) => {
  expect(readSignInLink(address)).toBeUndefined();
});
