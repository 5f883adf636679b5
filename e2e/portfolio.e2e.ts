import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { Page } from 'playwright-core';

import { SIGN_IN, type Sandbox } from '../sandbox/server';
import { contractDetails, type Contract } from '../sandbox/world/contracts';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';
import { formatDate } from '../src/utils/format/dates';
import { formatAmountShortText, formatAmountText } from '../src/utils/format/numbers';

import { applyFilter, leaveFor, scroll, showListButtons } from './gestures';
import { choosePin } from './pin';
import { allLoaded, holdAnswer, restingPlace, scrollUntil } from './rest';
import { acceptLink, openApp, until, type Visit } from './support';

/** The account with 5,000 contracts. */
const KEEN = 4071;

/** An account without contracts. */
const NEW = 3058;

const cards = (page: Page) => page.getByRole('button', { name: /RU000A/ });
const cardOf = (page: Page, { loan_isin }: Contract) =>
  page.getByRole('button', { name: loan_isin });
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).tap();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).tap();

/** Signs in to an account and opens its portfolio. With tours, only the portfolio's own step is still to come. */
async function openPortfolio(t: TestContext, accountId: number, visit: Visit) {
  const { page, sandbox } = await openApp(t, visit);
  const account = sandbox.world.accounts.find(({ info }) => info.id === accountId)!;
  if (visit.hasTours) {
    const steps = Object.values(OnboardingStepKey);
    account.onboarding.steps = steps.filter((step) => step !== OnboardingStepKey.PortfolioLoan);
  }
  const system = visit.os ?? 'ios';
  await page.goto(`${sandbox.address}${SIGN_IN}?account=${accountId}&os=${system}`);
  await acceptLink(page);
  await choosePin(page);
  await page.getByRole('tab', { name: 'Портфель' }).tap();
  // The home screen, whose events look like loans, stays in sight until the portfolio is drawn.
  await page.getByRole('tab', { name: 'Активы' }).waitFor();
  return { page, sandbox, ...account };
}

const portfolioRequests = ({ requests }: Sandbox) =>
  requests.filter(({ path }) => path.startsWith('/invest/api/portfolio'));

/** A loan in default, whose debt was first collected without a court and then by one. */
const findTroubled = (contracts: Contract[]) =>
  contracts.find((contract) => {
    const { events } = contractDetails(contract);
    return contract.status === 'default' && new Set(events.map(({ type }) => type)).size > 1;
  })!;

void test('an investor sorts, searches and filters loans, and reads everything about one of them', async (t) => {
  const { page, sandbox, contracts } = await openPortfolio(t, KEEN, {});
  await cards(page).first().waitFor();
  await allLoaded(page, sandbox);
  assert.equal(portfolioRequests(sandbox).length, 2);

  await showListButtons(page);
  await press(page, /По дате инвестиций/);
  await page.getByRole('radio', { name: 'По эффективной ставке' }).tap();
  await press(page, 'Применить');
  const best = contracts.toSorted((a, b) => b.interest_rate - a.interest_rate)[0]!;
  const rate = `${(best.interest_rate * 100).toFixed(1).replace('.', ',')} %`;
  await cards(page).first().filter({ hasText: rate }).waitFor();

  const troubled = findTroubled(contracts);
  const name = troubled.company.replaceAll(/^.*«|»$/g, '');
  await page.getByLabel('Поиск').fill(name);
  await page.getByText(name.toUpperCase()).first().waitFor();
  await showListButtons(page);
  await press(page, 'Фильтр');
  await press(page, /Статус/);
  // Two of the platform's statuses have this name, and share one checkbox.
  assert.equal(await page.getByRole('checkbox', { name: 'выплачивается' }).count(), 1);
  await page.getByRole('checkbox', { name: 'дефолт' }).tap();
  await applyFilter(page);
  const inDefault = contracts.filter(
    ({ company, status }) => company.includes(name) && status === 'default',
  );
  const card = cardOf(page, troubled);
  await scrollUntil(page, async () => (await card.count()) > 0);
  assert.ok((await cards(page).count()) <= inDefault.length);

  await card.tap();
  const { schedule, files, events } = contractDetails(troubled);
  await page.getByText(formatAmountText(troubled.principal_debt)).first().waitFor();
  await openTab(page, 'График');
  const last = schedule.at(-1)!;
  await page.getByText(formatDate(last.date)).scrollIntoViewIfNeeded();
  await page
    .getByText(formatAmountShortText(last.principal + last.interest - last.tax))
    .last()
    .waitFor();
  await page.getByText('Остаток:').waitFor();

  await openTab(page, 'Документы');
  for (const file of files) {
    await page.getByRole('link', { name: file.name, exact: true }).waitFor();
  }
  await openTab(page, 'Взыскание');
  await page.getByRole('heading', { name: 'Судебное взыскание', exact: true }).waitFor();
  await page.getByText(events[0]!.message).waitFor();
});

void test('the portfolio keeps its place during a look at a company, and loads nothing twice', async (t) => {
  const visit: Visit = { theme: 'dark', os: 'android' };
  const { page, sandbox, contracts } = await openPortfolio(t, KEEN, visit);
  await cards(page).first().waitFor();
  const pages = () => portfolioRequests(sandbox).flatMap(({ query }) => query.offset ?? []);
  await scrollUntil(page, () => pages().length === 4);
  await allLoaded(page, sandbox);
  assert.deepEqual(pages(), ['0', '20', '40', '60']);

  const contract = contracts.toSorted((a, b) => b.date.localeCompare(a.date))[40]!;
  const card = cardOf(page, contract);
  await card.scrollIntoViewIfNeeded();
  const details = () => portfolioRequests(sandbox).filter(({ path }) => path.endsWith('/details'));
  for (const isOpen of ['true', 'false', 'true']) {
    await card.tap();
    await card.and(page.locator(`[aria-expanded=${isOpen}]`)).waitFor();
    // The card opens, and is then scrolled into view.
    await restingPlace(card);
  }
  assert.equal(details().length, 1);

  const { y } = await restingPlace(card);
  await press(page, 'О компании');
  await card.waitFor({ state: 'hidden' });
  await press(page, 'Назад');
  await card.waitFor();
  assert.equal((await card.boundingBox())!.y, y);
  await page.getByText('Остаток долга').waitFor();
});

const ROUTE = 'GET /invest/api/portfolio/loans';

void test('an investor who comes back after minutes keeps their place, even if the first reload fails', async (t) => {
  const { page, sandbox } = await openPortfolio(t, KEEN, { expectedErrors: /500|FETCH/ });
  await cards(page).first().waitFor();
  const pages = () => portfolioRequests(sandbox).flatMap(({ query }) => query.offset ?? []);
  await scrollUntil(page, () => pages().length === 4);
  // Until the last page is drawn, another card is the last one.
  await allLoaded(page, sandbox);
  await scroll(page, -1000);
  const { y } = await restingPlace(cards(page).last());

  sandbox.interfere(ROUTE, { status: 500, times: 1 });
  await leaveFor(page, 120);
  await until('the list has been loaded again', () => pages().length > 4);
  await allLoaded(page, sandbox);
  // The investor misses nothing, so nothing tells them of the failure.
  assert.equal(await page.getByText(/технические|Не удалось/).count(), 0);
  assert.equal((await cards(page).last().boundingBox())!.y, y);

  await scrollUntil(page, () => pages().length >= 9);
  await allLoaded(page, sandbox);
  assert.deepEqual(pages().slice(4, 9), ['0', '0', '20', '40', '60']);
});

void test('the rows of an earlier search fade while a slow one loads, and an opened card is scrolled into view', async (t) => {
  const { page, sandbox } = await openPortfolio(t, KEEN, {});
  await cards(page).first().waitFor();
  const fifth = cards(page).nth(5);
  const { y } = await restingPlace(fifth);
  await fifth.tap();
  await page.getByText('EAD').waitFor();
  const { y: moved } = await restingPlace(fifth);
  assert.ok(moved > 0 && moved < y - 200, `The card has moved from ${y} to ${moved}`);

  await scroll(page, -3000);
  const { hold, release } = holdAnswer();
  sandbox.interfere(ROUTE, { hold, times: 1 });
  await page.getByLabel('Поиск').fill('урал');
  const faded = page.locator('[aria-disabled=true]').filter({ has: cards(page).first() });
  await faded.first().waitFor();
  release();
  await faded.first().waitFor({ state: 'detached' });
  assert.match(await cards(page).first().innerText(), /УРАЛ/);
});

for (const { name, account, theme, text } of [
  { name: 'a full', account: KEEN, theme: 'light', text: /^Нажмите на строку займа/ },
  { name: 'an empty', account: NEW, theme: 'dark', text: /^Пока что в вашем портфеле пусто/ },
] as const) {
  void test(`the tour ends in ${name} portfolio`, async (t) => {
    const { page } = await openPortfolio(t, account, { theme, hasTours: true });
    await page.getByText(text).waitFor();
    await page.getByRole('link', { name: 'Назад' }).waitFor();
    await page.getByRole('link', { name: 'Завершить' }).tap();
    await page.getByText(text).waitFor({ state: 'detached' });
  });
}
