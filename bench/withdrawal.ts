import { SIGN_IN, startSandbox } from '../sandbox/server';
import { launchBrowser } from '../scripts/browser';
import { build } from '../scripts/build';
import { OnboardingStepKey } from '../src/state/onboarding/stepKeys';

import type { Benchmark } from './tools/benchmark';
import { countDrawings, watchDrawings } from './tools/drawings';
import { enterPin, openPhone, signInBy } from './tools/phone';

const FURTHER_DIGITS = '2345';

export const benchmark: Benchmark = {
  name: 'Drawings around the amount of a withdrawal while it is typed, against those of its field',
  limit: 0,
  measure: async () => {
    const { address, world, stop } = await startSandbox({ webRoot: await build('web') });
    world.accounts[0].onboarding.steps = Object.values(OnboardingStepKey);
    const browser = await launchBrowser();
    try {
      const page = await openPhone(browser);
      await page.addLocatorHandler(page.getByText('Не сейчас'), (link) => link.tap());
      await watchDrawings(page);
      await signInBy(page, address + SIGN_IN);
      await enterPin(page, 'Введите новый PIN-код');
      await enterPin(page, 'Подтвердите PIN-код');
      await page.getByRole('button', { name: 'Вывести' }).tap();
      const amount = page.getByLabel('Сумма');
      // The first digit isn't counted, because it also enables the button.
      await amount.pressSequentially('1');
      await page.waitForTimeout(3000);

      const field = page
        .locator('div')
        .filter({ has: amount })
        .filter({ hasText: /^Сумма₽$/ });
      const count = async () => [
        await countDrawings(page),
        await countDrawings(page, field.first()),
      ];
      const [allBefore = 0, ownBefore = 0] = await count();
      await amount.pressSequentially(FURTHER_DIGITS, { delay: 100 });
      await page.waitForTimeout(300);
      const [all = 0, own = 0] = await count();
      return { ours: all - allBefore - (own - ownBefore), baseline: own - ownBefore };
    } finally {
      await browser.close();
      await stop();
    }
  },
};
