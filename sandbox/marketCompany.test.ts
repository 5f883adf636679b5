import { startSandbox, type Sandbox } from './server';
import { contractDetails } from './world/contracts';
import { eventsOf } from './world/events';

let sandbox: Sandbox;

beforeEach(async () => {
  sandbox = await startSandbox();
});

afterEach(() => sandbox.stop());

async function ask(path: string) {
  const { access } = sandbox.world.signIn();
  const answer = await fetch(`${sandbox.address}/invest/api/requests/${path}`, {
    headers: { Authorization: `Bearer ${access}` },
  });
  return answer.json();
}

it('the company of every loan that the investor reads of is known, and no other', async () => {
  const { accounts, loanRequests } = sandbox.world;
  const [account] = accounts;
  const loans = [
    ...account.contracts,
    ...eventsOf(account).filter(({ loan_id }) => loan_id),
    ...loanRequests.map(({ loan }) => loan),
  ];
  const names = new Map(loans.map(({ loan_id, company }) => [loan_id, company]));
  expect(names.size).toBeGreaterThan(100);
  for (const [id, company] of names) {
    expect((await ask(`${id}/info`)).data).toMatchObject({ id, company });
  }
  expect(await ask('30180/info')).toMatchObject({ status: 'error' });
});

it("a company's loans show the investor's part as the portfolio does", async () => {
  const { contracts } = sandbox.world.accounts[0];
  for (const contract of contracts.slice(0, 20)) {
    const { loans } = await ask(`${contract.loan_id}/loans`);
    expect(loans.length).toBeGreaterThan(1);
    expect(loans.find(({ id }: { id: number }) => id === contract.loan_id)).toMatchObject({
      company: contract.company,
      status: contract.status,
      investing_amount: contract.amount,
      investing_debt_amount: contract.principal_debt,
      payments: contractDetails(contract).schedule,
    });
    // Whatever the investor has no part in can be opened, too.
    expect((await ask(`${loans.at(-1).id}/events`)).events.length).toBeGreaterThan(0);
  }
});
