/*
 * Turns an investor's choice of contracts into lots, then previews or sells them. Both routes read
 * the body and find lots in the same way, so the same body is judged by the same rules in each.
 */
import { ok, Refusal, route } from '../routing';
import { findLots, previewLots, sellLots, type Choice } from '../world/batchSale';

const PATH = '/invest/api/exchange/loans/sell';

/**
 * The bounds themselves pass, while 0.04, 1.81 and a number sent as text do not.
 */
const isPrice = (price: unknown) => typeof price === 'number' && price >= 0.05 && price <= 1.8;

function readChoice(body: Record<string, unknown>): Choice {
  const { selected_loan_ids, inverse, default_price, config } = body;
  if (!Array.isArray(selected_loan_ids) || typeof inverse !== 'boolean') {
    throw new Refusal(400, { selected_loan_ids: ['Выберите займы.'] });
  }
  const isPriced =
    isPrice(default_price) &&
    Array.isArray(config) &&
    config.every((entry: { price?: unknown }) => isPrice(entry.price));
  // One bad entry in `config` refuses the whole choice, but an empty `config` passes.
  if (!isPriced) {
    throw new Refusal(400, { default_price: ['Недопустимая цена.'] });
  }
  return body as Choice;
}

/** Sales of many contracts at once. */
export const portfolioSellingRoutes = [
  route('POST', `${PATH}/preview`, { private: true }, ({ body, ...call }) =>
    ok(previewLots(findLots(readChoice(body), call), call.account)),
  ),
  route('POST', PATH, { private: true }, ({ body, ...call }) => {
    const lots = findLots(readChoice(body), call);
    // An empty result is an error here, while the preview hands it on to `previewLots`.
    if (lots.length === 0) {
      return { status: 'error', error: 'Среди выбранных займов нет таких, которые можно продать' };
    }
    sellLots(lots, call.account, call.world);
    return ok(null);
  }),
];
