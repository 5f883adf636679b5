import { screen } from '@testing-library/react-native';

import { AccountType } from '#/state/account/enums';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { FormWrapper } from './FormWrapper';

const platform = useSandbox();
useLog();

/** Opens the settings of a Regular account. Its free money includes what is in the Safe. */
async function open(money: { free: number; safe: number }, enabled = true) {
  const [account] = platform.current.world.accounts;
  account.info.account_type = AccountType.Regular;
  account.contracts = [];
  Object.assign(account.money, money);
  account.autoinvest.enabled = enabled;
  await renderScreen({}, <FormWrapper />);
  await screen.findByText('Ожидаемый доход');
}

const numberIn = (text: unknown) => Number.parseInt(String(text).replace(/\D/g, ''), 10);

it('the forecast is about the money outside the Safe', async () => {
  await open({ free: 60_000, safe: 20_000 });
  const [income, capital] = screen
    .getAllByText(/₽ - /)
    .map(({ props }) => numberIn(String(props.children).split(' - ')[0]));
  expect(income).toBeGreaterThan(0);
  expect(Math.abs(capital! - income! - 40_000)).toBeLessThanOrEqual(1);
});

it('warns of shares that are too small to invest', async () => {
  await open({ free: 4000, safe: 0 });
  expect(screen.getAllByText(/^Минимальная сумма инвестиции 100 рублей/)).not.toHaveLength(0);
});

it('nothing can be switched, moved or saved while autoinvest is off', async () => {
  await open({ free: 60_000, safe: 0 }, false);
  const controls = [
    screen.getByRole('button', { name: 'Сохранить' }),
    screen.getByLabelText('Срок займов до'),
    ...screen.getAllByRole('switch'),
  ];
  controls.forEach((control) => expect(control).toBeDisabled());
});
