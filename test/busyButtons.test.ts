import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(__dirname, '../src/containers');

const screens = readdirSync(folder, { recursive: true })
  .map(String)
  .filter((file) => /(?<!\.test)\.tsx$/.test(file));

/** What turns only while `formSubmitting` is true. A button "Отмена" may do so, because it submits nothing. */
const HASTY = /^(?!.*text="Отмена").*loading(?:=\{|: )[^,}]*\bformSubmitting\b/gim;

it('what submits a form turns for `formBusy`, or it would look ready after a lost answer and send nothing', () => {
  const hasty = screens.flatMap((file) =>
    [...readFileSync(join(folder, file), 'utf8').matchAll(HASTY)].map(([code]) => [file, code]),
  );
  expect(screens.length).toBeGreaterThan(100);
  expect(hasty).toEqual([]);
});
