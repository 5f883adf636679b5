import { sleep } from '#/utils/sleep';

import { apiGetRequest } from './request';
import { registerSessionCounter } from './session';
import { registerTokenProvider } from './token';
import { isDebounceError, withDebounce } from './withDebounce';

it('runs only the last of several quick calls for each key, and rejects the others', async () => {
  const sent: string[] = [];
  const preview = withDebounce(
    async (loan: number, price: number) => {
      sent.push(`${loan}: ${price}`);
      if (price < 0) {
        throw new Error('refused');
      }
      return price;
    },
    20,
    (loan) => loan,
  );
  const outcomes = await Promise.allSettled([
    preview(1, 98),
    preview(2, 50),
    preview(1, 99),
    preview(1, 100),
    preview(3, -1),
  ]);
  expect(sent).toEqual(['2: 50', '1: 100', '3: -1']);
  expect(
    outcomes.map((outcome) =>
      outcome.status === 'fulfilled' ? outcome.value : isDebounceError(outcome.reason),
    ),
  ).toEqual([true, 50, true, 100, false]);
});

it('lets a call that already runs finish when a newer one comes', async () => {
  const search = withDebounce(async (text: string, ms: number) => {
    await sleep(ms);
    return text;
  }, 1);
  const first = search('slow', 40);
  await sleep(20);
  await expect(Promise.all([first, search('quick', 0)])).resolves.toEqual(['slow', 'quick']);
});

it("never sends a waiting request with the next investor's token", async () => {
  let investor = 1;
  const tokens = jest.fn(async () => `token of ${investor}`);
  registerSessionCounter(() => investor);
  registerTokenProvider(tokens);
  const search = withDebounce(() => apiGetRequest('/search'), 5);
  const waiting = search();
  investor = 2;
  await expect(waiting).rejects.toThrow('The session has ended');
  expect(tokens).not.toHaveBeenCalled();
});
