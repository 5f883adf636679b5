import type {
  AutoInvestEdit,
  AutoInvestEditAction,
  AutoInvestSettings,
  AutoInvestSettingsValues,
} from '#/api/autoinvest';
import { isInFront, navigateBack, navigateBackFrom } from '#/routing/navigate';
import { equals } from '#/utils/equals';

import { accountHandler, alertsHandler, getAccountInfo } from '../account';
import { AccountType } from '../account/enums';
import {
  addToastSuccess,
  change,
  fetchAndSelectHandler,
  put,
  select,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';
import { openForm } from '../framework/form/formState';
import { selectForm } from '../framework/form/selectors';
import type { FormValues } from '../framework/form/values';

import { isAutoInvestSettingsUpdatesStrategy } from './departures';
import { keepOwnChanges } from './ownChanges';
import { autoInvestSettingsHandler, PREFIX } from './resources';
import { sendEdit, toSentEdit, withNumbers, type SentEdit } from './sentEdit';
import { SETTINGS_RULES } from './validation';
import { ask, RATINGS_WARNING, STRATEGY_RESET, STRATEGY_WARNING } from './warnings';

const getKnownSettings = (state: StoreState) =>
  autoInvestSettingsHandler.selector(autoInvestSettingsHandler.showLast(state));

/** Asks the investor before a change that costs them their strategy. Returns nothing if they want to keep it. */
function* whenAgreed(edit: SentEdit): Step<SentEdit | undefined> {
  if (edit.action === 'reset_strategy') {
    return (yield* ask(STRATEGY_RESET)) ? edit : undefined;
  }
  if (edit.action !== 'edit') {
    return edit;
  }
  // The last known settings have to do while they are loaded again. The question would otherwise come late, and open over
  // whatever the investor has gone on to.
  const saved =
    (yield* select(getKnownSettings)) ??
    (yield* fetchAndSelectHandler(autoInvestSettingsHandler, { maxAttemptsCount: 1 }));
  const type = (yield* select(getAccountInfo))?.account_type;
  if (!saved?.strategy || !isAutoInvestSettingsUpdatesStrategy(type, saved.values, edit.values)) {
    return edit;
  }
  const isAgreed = yield* ask(type === AccountType.Ultra ? RATINGS_WARNING : STRATEGY_WARNING);
  return isAgreed ? { ...edit, endsStrategy: true } : undefined;
}

const SUCCESS_TEXTS: Readonly<Record<AutoInvestEditAction, string>> = {
  edit: 'Настройки автоинвестирования обновлены',
  enable: 'Автоинвестирование успешно активировано',
  disable: 'Автоинвестирование отключено',
  set_default: 'Настройки автоинвестирования установлены по-умолчанию',
  reset_strategy: 'Стратегия отключена',
  set_strategy: 'Настройки автоинвестирования установлены в соответствии с выбранной стратегией',
};

/** Names the change in the toast about its failure. */
const TITLES: Readonly<Record<AutoInvestEditAction, string>> = {
  edit: 'Настройки автоинвестирования',
  enable: 'Включение автоинвестирования',
  disable: 'Отключение автоинвестирования',
  set_default: 'Стандартные настройки автоинвестирования',
  reset_strategy: 'Отключение стратегии',
  set_strategy: 'Смена стратегии',
};

/**
 * Fills the form with saved values, except for what the investor has set. That is what differs from the values with which
 * the form has begun, and also from `replaced`, whose place the saved values take.
 */
export const fillForm = (
  saved: AutoInvestSettingsValues,
  replaced: Partial<AutoInvestSettingsValues> = {},
) =>
  change((state) => {
    const { values = {}, initial = {} } = selectForm(state, autoInvestHandler.formName) ?? {};
    const [now, ...before] = [values, initial, replaced].map(withNumbers);
    const kept = keepOwnChanges(saved, values, { now, before }) as FormValues;
    const own = Object.entries(kept).filter(
      ([name, value]) => !equals(value, (saved as FormValues)[name]),
    );
    return {
      ...autoInvestHandler.formInitialize(saved),
      followedBy: [autoInvestHandler.formChange(Object.fromEntries(own))],
    };
  });

/** The yield that the platform expects depends on the strategy. The former one's mustn't stand beside the name of the next. */
const NO_YIELD = { expected_yield_rate_min: undefined, expected_yield_rate_max: undefined };

const NO_STRATEGY = { ...NO_YIELD, strategy: null };

/** What a change has certainly made of the settings, whatever else the platform has changed with it. */
function confirmedBy(edit: SentEdit): Partial<AutoInvestSettings> {
  switch (edit.action) {
    case 'enable':
    case 'disable':
      return { enabled: edit.action === 'enable' };
    case 'set_strategy':
      return { ...NO_YIELD, strategy: edit.strategy };
    case 'reset_strategy':
      return NO_STRATEGY;
    default:
      return edit.endsStrategy ? NO_STRATEGY : {};
  }
}

/** Goes back from the choice of a strategy. */
export function leaveStrategies() {
  if (isInFront('autoinvest-strategies')) {
    navigateBack('autoinvest');
  } else {
    // The notice about a lost connection may lie over it.
    navigateBackFrom('autoinvest-strategies');
  }
}

/**
 * Changes the settings of autoinvest. A form sends its values by `submitExt('edit')`. The other actions need no values,
 * and go straight to `submit`.
 */
export const autoInvestHandler = simpleFormHandler(PREFIX, 'autoinvest', sendEdit, {
  validation: { v2: SETTINGS_RULES },
  *apiConvertValues(edit: AutoInvestEdit): Step<SentEdit> {
    const form = yield* select((state) => selectForm(state, autoInvestHandler.formName));
    return toSentEdit(edit, form ?? {});
  },
  onBeforeSubmit: whenAgreed,
  *onSuccess({ data }, edit): Step {
    const { action, replaced } = edit;
    // The screens must be right even if the settings can't be loaded again.
    yield* autoInvestSettingsHandler.updateShownSaga({
      ...confirmedBy(edit),
      ...(data?.values && { values: data.values }),
    });
    yield* put(addToastSuccess(SUCCESS_TEXTS[action]));
    const known = action === 'edit' ? undefined : yield* select(getKnownSettings);
    const saved = data?.values ?? known?.values;
    if (saved) {
      yield* fillForm(saved, replaced);
    }
  },
  moveOn: (_, { action }) => action === 'set_strategy' && leaveStrategies(),
  onSuccessUpdate: [accountHandler, autoInvestSettingsHandler, alertsHandler],
  onFailureUpdate: 'afterLostAnswer',
  // The switch has no place for a message, unlike the forms and the choice of a strategy.
  hasErrorToast: ({ action }) => action === 'enable' || action === 'disable',
  title: ({ action }) => TITLES[action],
  lostText: 'Возможно, изменение уже сохранено.',
  echo: true,
});

/**
 * Removes the message about the last change, and keeps what was typed. All screens of autoinvest share one form, so a new
 * one would otherwise open with the refusal of another.
 */
export const forgetAutoInvestRefusal = () => openForm(autoInvestHandler.formName);
