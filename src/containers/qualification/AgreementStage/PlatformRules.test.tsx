import { act, fireEvent, screen } from '@testing-library/react-native';

import { qualAgreementHandler } from '#/state/wizard';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { PlatformRules } from './PlatformRules';

useSandbox();
useLog();

it('autoinvesting is agreed to exactly when a strategy is chosen, however quickly the two are pressed', async () => {
  const { store } = await renderScreen({}, <PlatformRules />);
  const consent = screen.getByRole('switch', { name: /автоинвестирования/ });
  const strategy = screen.getByRole('radio', { name: 'Агрессивная' });
  const after = (...pressed: (typeof consent)[]) => {
    act(() => pressed.forEach((control) => fireEvent.press(control)));
    const { confirm_functional, strategy: chosen } =
      qualAgreementHandler.formValues(store.getState()) ?? {};
    return [confirm_functional, chosen];
  };
  expect(after(consent)).toEqual([true, 'balanced']);
  expect(after(consent, consent)).toEqual([true, 'balanced']);
  expect(after(consent, strategy)).toEqual([true, 'aggressive']);
  expect(after(consent)).toEqual([false, undefined]);
});
