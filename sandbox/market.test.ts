import { startSandbox, type Sandbox } from './server';
import { accountDetails } from './world/accountDetails';

let sandbox: Sandbox;

beforeEach(async () => {
  sandbox = await startSandbox();
});

afterEach(() => sandbox.stop());

const accountOf = (id: number) => sandbox.world.accounts.find(({ info }) => info.id === id)!;

async function ask(accountId: number, path: string, fields?: object) {
  const answer = await fetch(`${sandbox.address}/invest/api/requests/${path}`, {
    method: fields ? 'POST' : 'GET',
    body: fields && JSON.stringify(fields),
    headers: { Authorization: `Bearer ${sandbox.world.signIn(accountId).access}` },
  });
  return answer.json();
}

const idOf = (index: number) => sandbox.world.loanRequests[index]!.loan.loan_id;

const FIRM = 2042;
const PERSON = 5083;

it('an investment and its cancellation show in the account, the loan requests and the portfolio', async () => {
  const account = accountOf(PERSON);
  const id = idOf(5);
  const look = async () => {
    const { balance, status } = accountDetails(account);
    const { requests } = await ask(PERSON, 'waiting');
    const request = requests.find((one: { id: number }) => one.id === id);
    return {
      free: balance.free,
      reserved: balance.reserved,
      left: status.qualification.limit_left,
      collected: request.collected_percentage,
      own: request.investing_amount,
      contract: account.contracts.find(({ loan_id }) => loan_id === id)?.amount,
    };
  };
  const before = await look();
  await ask(PERSON, `${id}/invest`, { amount: 1000, agree: true });
  await ask(PERSON, `${id}/invest`, { amount: 3000, agree: true });
  expect(await look()).toEqual({
    free: before.free - 4000,
    reserved: before.reserved + 4000,
    left: before.left - 4000,
    collected: before.collected + 0.5,
    own: 4000,
    contract: 4000,
  });
  expect(await ask(PERSON, `${id}/cancel`, {})).toMatchObject({ status: 'OK' });
  expect(await look()).toEqual(before);
  expect(await ask(PERSON, `${id}/cancel`, {})).toMatchObject({ error: 'Резерв уже отменён' });
});

it('a company lends without a yearly limit, and no tax is withheld from it', async () => {
  const account = accountOf(FIRM);
  account.money.free = 700_000;
  expect(await ask(FIRM, `${idOf(4)}/invest`, { amount: 650_000, agree: true })).toMatchObject({
    status: 'OK',
  });
  const { balance, status, summary } = accountDetails(account);
  expect(status.qualification).toMatchObject({ limit: 0, passed: false });
  expect([balance.nkd_ndfl, summary.profit_ndfl]).toEqual([0, 0]);
  expect(account.contracts.filter(({ tax }) => tax > 0)).toEqual([]);
});

it.each([
  ['a full loan', FIRM, 3, 100, { error: 'Сбор средств по этому займу завершён' }],
  ['an issued loan', FIRM, 8, 100, { error: 'Сбор средств по этому займу завершён' }],
  ['more than the loan needs', 1017, 2, 5100, { amount: ['Займу не хватает только 5000 ₽.'] }],
  ['more than the investor has', FIRM, 4, 5300, { amount: ['Недостаточно средств на балансе.'] }],
  ['more than a year allows', 6060, 4, 100, { error: expect.stringMatching(/годовой лимит/) }],
  ['an unchecked passport', 6071, 4, 100, { error: expect.stringMatching(/паспорт/) }],
])('refuses an investment because of %s', async (_, accountId, index, amount, refusal) => {
  const { free } = accountOf(accountId).money;
  const answer = await ask(accountId, `${idOf(index)}/invest`, { amount, agree: true });
  expect(answer).toMatchObject(refusal);
  expect(accountOf(accountId).money.free).toBe(free);
});
