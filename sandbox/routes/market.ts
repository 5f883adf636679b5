/*
 * Lists loan requests and lets investors reserve money in them or take it back. Lists differ only
 * in the test handed to listFor, and routes about one request find it with getRequest. Investing
 * runs through all its checks before reserveMoney, the one step that changes anything. Wrong
 * fields are thrown as a Refusal; obstacles that lie in the account or the loan come back as an
 * answer with status error.
 */
import { type Call, notFound, ok, Refusal, route } from '../routing';
import { accountDetails } from '../world/accountDetails';
import {
  cancelReserve,
  describeRequest,
  findRequest,
  openAmount,
  reserveMoney,
  reserveOf,
  statusOf,
  type LoanRequest,
  type Visitor,
} from '../world/loanRequests';
import type { Account } from '../world/world';

const PATH = '/invest/api/requests';

/** The companies that have asked for a loan, and whose requests can't be funded yet. */
const EXAMINED = { count: 37, amount: 412_500_000 };

/** Finds the request of a loan, or refuses to go on. */
export function getRequest(id: string, visitor: Visitor): LoanRequest {
  const request = findRequest(id, visitor);
  if (!request) {
    throw notFound();
  }
  return request;
}

/**
 * The test may return any value, and only its truthiness counts. That lets the investor's own list
 * use the reserve itself as the test.
 */
const listFor =
  (isListed: (request: LoanRequest, account: Account) => unknown) =>
  ({ account, world }: Call<string, true>) => ({
    status: 'OK',
    requests: world.loanRequests
      .filter((request) => isListed(request, account))
      .map((request) => describeRequest(request, account)),
  });

const refuse = (error: string) => ({ status: 'error', error });

/** Says why an investor may not invest anything in a loan request, if that is so. */
function findObstacle(account: Account, request: LoanRequest, amount: number): string | undefined {
  const { limit, limit_left } = accountDetails(account).status.qualification;
  if (!account.identification.isVerified) {
    return 'Проверка паспорта ещё не завершена';
  }
  if (request.isIssued || openAmount(request) <= 0) {
    return 'Сбор средств по этому займу завершён';
  }
  // A limit of 0 or less switches this check off. With a limit of 600,000 and 50,000 left, 50,000
  // passes and 50,100 doesn't.
  return limit > 0 && amount > limit_left
    ? 'Сумма превышает ваш годовой лимит инвестирования'
    : undefined;
}

function invest({ account, body, params, world }: Call<`${string}/{id}/invest`, true>) {
  const request = getRequest(params.id, { account, world });
  const { amount, agree } = body;
  if (agree !== true) {
    throw new Refusal(400, { agree: ['Необходимо согласие.'] });
  }
  const refuseAmount = (sentence: string) => new Refusal(400, { amount: [sentence] });
  // The least amount is therefore 100, and 150 is refused.
  if (typeof amount !== 'number' || amount <= 0 || amount % 100 !== 0) {
    throw refuseAmount('Сумма должна быть кратна 100.');
  }
  // This comes before the comparison with the open amount, so a fully funded loan is reported as
  // closed and not as lacking 0 ₽.
  const obstacle = findObstacle(account, request, amount);
  if (obstacle) {
    return refuse(obstacle);
  }
  if (amount > openAmount(request)) {
    throw refuseAmount(`Займу не хватает только ${openAmount(request)} ₽.`);
  }
  // Money in the safe can't be invested: with 10,000 free and 4,000 in the safe, at most 6,000 is
  // accepted.
  if (amount > account.money.free - account.money.safe) {
    throw refuseAmount('Недостаточно средств на балансе.');
  }
  reserveMoney(account, request, amount);
  return ok(null);
}

export const marketRoutes = [
  route('GET', `${PATH}/stats`, { private: true }, () => ok(EXAMINED)),
  route(
    'GET',
    `${PATH}/waiting`,
    { private: true },
    listFor(({ isIssued }) => !isIssued),
  ),
  route(
    'GET',
    `${PATH}/all`,
    { private: true },
    listFor(() => true),
  ),
  route(
    'GET',
    `${PATH}/me`,
    { private: true },
    listFor((request, account) => reserveOf(account, request)),
  ),
  route('GET', `${PATH}/{id}/status`, { private: true }, ({ account, params, world }) =>
    ok(statusOf(getRequest(params.id, { account, world }), account)),
  ),
  route('POST', `${PATH}/{id}/invest`, { private: true }, invest),
  route('POST', `${PATH}/{id}/cancel`, { private: true }, ({ account, params, world }) => {
    const request = getRequest(params.id, { account, world });
    const reserve = reserveOf(account, request);
    if (!reserve) {
      return refuse('Резерв уже отменён');
    }
    // The reason for the lock is itself the text shown to the investor, so setting it is what
    // blocks the cancelling.
    if (request.lockedBecause) {
      return refuse(request.lockedBecause);
    }
    cancelReserve(account, request, reserve);
    return ok(null);
  }),
];
