import { readSignInLink } from './signInLink';

const QUERY = 'access_token=a%2B1&refresh_token=r';

it.each([
  `org.example.investor://login?${QUERY}`,
  `org.example.investor:///login/?${QUERY}#end`,
  `https://platform.example/login?from=mail&${QUERY}`,
])('signs in by %s', (address) => {
  expect(readSignInLink(address)).toEqual({ access: 'a+1', refresh: 'r' });
});

it.each([
  `org.example.investor://profile?${QUERY}`,
  `https://login/?${QUERY}`,
  `https://platform.example/account/login?${QUERY}`,
  'org.example.investor://login',
  'org.example.investor://login?access_token=a&refresh_token=',
])('leaves %s alone', (address) => {
  expect(readSignInLink(address)).toBeUndefined();
});
