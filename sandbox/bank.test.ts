import { startSandbox, type Sandbox } from './server';
import { eventsOf } from './world/events';
import { withdraw } from './world/withdrawals';

let sandbox: Sandbox;

beforeEach(async () => {
  sandbox = await startSandbox();
});

afterEach(() => sandbox.stop());

const account = (id = 1017) => sandbox.world.accounts.find(({ info }) => info.id === id)!;

const post = (path: string, fields: object, accountId?: number) =>
  fetch(new URL(path, sandbox.address), {
    method: 'POST',
    body: JSON.stringify(fields),
    headers: { Authorization: `Bearer ${sandbox.world.signIn(accountId).access}` },
  });

async function readBalance(accountId?: number) {
  const { access } = sandbox.world.signIn(accountId);
  const answer = await fetch(`${sandbox.address}/invest/api/account/details`, {
    headers: { Authorization: `Bearer ${access}` },
  });
  return (await answer.json()).data.balance;
}

const requestPayment = (amount: unknown, accountId?: number) =>
  post('/invest/api/account/sbp/request', { amount }, accountId);

it('credits a payment once, however often its page is sent', async () => {
  const { money } = account();
  const before = { money: money.free, events: eventsOf(account()).length };
  const { data } = await (await requestPayment(5000.5)).json();
  expect(await (await fetch(data.url)).text()).toMatch(/Итого: 5\s025,50\s₽[^]*Оплатить/);

  const cookie = (await fetch(data.url)).headers.getSetCookie()[0] ?? '';
  const pay = () => fetch(data.url, { method: 'POST', headers: { Cookie: cookie } });
  const answers = [await pay(), await pay()];
  expect(await Promise.all(answers.map((answer) => answer.text()))).toEqual([
    expect.stringContaining('Платеж оплачен'),
    expect.stringContaining('Платеж оплачен'),
  ]);
  expect(money.free).toBeCloseTo(before.money + 5000.5, 2);
  expect(eventsOf(account())).toHaveLength(before.events + 1);
});

it('keeps a transfer back until the investor is identified', async () => {
  const newcomer = account(5021);
  const before = newcomer.money.free;
  await post('/sandbox/transfer', { account: 5021, amount: 700 });
  expect(await readBalance(5021)).toMatchObject({ free: before });
  newcomer.stage = 41;
  newcomer.identification.isVerified = true;
  expect(await readBalance(5021)).toMatchObject({ free: before + 700 });
  expect(await readBalance(5021)).toMatchObject({ free: before + 700 });
});

it('holds back no more than is left after a withdrawal', async () => {
  const { money } = account();
  expect(money.safe).toBeGreaterThan(5000);
  withdraw(account(), money.free - 5000);
  expect(await readBalance()).toMatchObject({ free: 5000, safe: 5000 });
});

it.each([
  { amount: 9.99, status: 400 },
  { amount: 10, status: 200 },
  { amount: '5000', status: 400 },
  { amount: 990_000.01, id: 2042, status: 400 },
  { amount: 990_000.01, status: 200 },
  { amount: 1_000_000.01, status: 400 },
])('answers $status to a payment of $amount', async ({ amount, id, status }) => {
  const answer = await requestPayment(amount, id);
  expect(answer.status).toBe(status);
  expect(await answer.json()).toHaveProperty(status === 400 ? 'amount' : 'data.image_url');
});

it("shows the code for transfers to the account's owner only", async () => {
  const ask = (token: string) =>
    fetch(`${sandbox.address}/invest/api/account/qr?access_token=${token}`);
  const picture = await ask(sandbox.world.signIn().access);
  expect(picture.headers.get('Content-Type')).toBe('image/png');
  expect((await ask('wrong')).status).toBe(401);
});
