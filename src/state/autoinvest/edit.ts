import {
  apiAutoinvestEdit,
  type AutoInvestEdit,
  type AutoInvestEditAction,
  type AutoInvestSettingsValues,
} from '#/api/autoinvest';
import { isInFront, navigateBack, navigateBackFrom } from '#/navigation/navigate';
import { equals } from '#/utils/equals';
import { isEmptyValue, parseFloatExt } from '#/utils/validators';

import { accountHandler, alertsHandler, getAccountInfo } from '../account';
import { AccountType } from '../account/enums';
import {
  addToastSuccess,
  fetchAndSelectHandler,
  put,
  select,
  simpleFormHandler,
  type Step,
} from '../framework';
import { openForm } from '../framework/form/formState';

import { isAutoInvestSettingsUpdatesStrategy } from './departures';
import { autoInvestSettingsHandler, PREFIX } from './resources';
import { SETTINGS_RULES } from './validation';
import { ask, RATINGS_WARNING, STRATEGY_RESET, STRATEGY_WARNING } from './warnings';

/** Turns a number that is still the typed text into a number. What is empty stays so. */
const toNumber = <Value>(value: Value) =>
  (value === 0 || isEmptyValue(value) ? value : parseFloatExt(value)) as Value;

function withNumbers(values: AutoInvestSettingsValues): AutoInvestSettingsValues {
  const { safe_withdraw, market_loans } = values;
  return {
    ...values,
    safe: toNumber(values.safe),
    rentier: toNumber(values.rentier),
    ...(safe_withdraw && {
      safe_withdraw: { ...safe_withdraw, part: toNumber(safe_withdraw.part) },
    }),
    ...(market_loans && {
      market_loans: {
        ...market_loans,
        min_ytm: toNumber(market_loans.min_ytm),
        min_price: toNumber(market_loans.min_price),
        max_price: toNumber(market_loans.max_price),
      },
    }),
    rating_limits: values.rating_limits?.map((limit) => ({
      ...limit,
      max_amount: toNumber(limit.max_amount),
      max_part: toNumber(limit.max_part),
    })),
  };
}

/** Picks what the platform takes for an action. */
function toBody(edit: AutoInvestEdit): AutoInvestEdit {
  switch (edit.action) {
    case 'edit':
      return { action: edit.action, values: withNumbers(edit.values) };
    case 'set_strategy':
      return { action: edit.action, strategy: edit.strategy };
    default:
      return { action: edit.action };
  }
}

/** Asks the investor before a change that costs them their strategy. Returns whether to go on. */
function* isAgreed(edit: AutoInvestEdit): Step<boolean> {
  if (edit.action === 'reset_strategy') {
    return yield* ask(STRATEGY_RESET);
  }
  if (edit.action !== 'edit') {
    return true;
  }
  const saved = yield* fetchAndSelectHandler(autoInvestSettingsHandler, { maxAttemptsCount: 1 });
  const type = (yield* select(getAccountInfo))?.account_type;
  if (!saved?.strategy || !isAutoInvestSettingsUpdatesStrategy(type, saved.values, edit.values)) {
    return true;
  }
  return yield* ask(type === AccountType.Ultra ? RATINGS_WARNING : STRATEGY_WARNING);
}

const SUCCESS_TEXTS: Readonly<Record<AutoInvestEditAction, string>> = {
  edit: 'Настройки автоинвестирования обновлены',
  enable: 'Автоинвестирование успешно активировано',
  disable: 'Автоинвестирование отключено',
  set_default: 'Настройки автоинвестирования установлены по-умолчанию',
  reset_strategy: 'Стратегия отключена',
  set_strategy: 'Настройки автоинвестирования установлены в соответствии с выбранной стратегией',
};

/** Fills the form with saved values. Of what is in it, those values stay for which `isKept` returns true. */
export function* fillForm(
  saved: AutoInvestSettingsValues,
  isKept: (name: keyof AutoInvestSettingsValues) => boolean = () => false,
): Step {
  const values = Object.entries((yield* select(autoInvestHandler.formValues)) ?? {});
  const kept = values.filter(([name]) => isKept(name as keyof AutoInvestSettingsValues));
  yield* put(autoInvestHandler.formInitialize(saved));
  if (kept.length > 0) {
    yield* put(autoInvestHandler.formChange(Object.fromEntries(kept)));
  }
}

/** Goes back from the choice of a strategy, unless the investor has already left it. */
function leaveStrategies() {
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
export const autoInvestHandler = simpleFormHandler(PREFIX, 'autoinvest', apiAutoinvestEdit, {
  validation: { v2: SETTINGS_RULES },
  apiConvertValues: toBody,
  *onBeforeSubmit(edit: AutoInvestEdit): Step<AutoInvestEdit | undefined> {
    return (yield* isAgreed(edit)) ? edit : undefined;
  },
  *onSuccess({ data }, edit): Step {
    const { action } = edit;
    yield* put(addToastSuccess(SUCCESS_TEXTS[action]));
    if (action !== 'edit' && action !== 'enable' && action !== 'disable') {
      yield* put(autoInvestHandler.formReset());
    }
    if (action === 'set_strategy') {
      leaveStrategies();
    }
    if (data?.values) {
      const typed = {
        ...(yield* select(autoInvestHandler.formValues)),
      } as AutoInvestSettingsValues;
      const now = withNumbers(typed);
      // What the investor has changed since the values were sent stays.
      yield* fillForm(
        data.values,
        (name) => edit.action === 'edit' && !equals(now[name], edit.values[name]),
      );
    }
  },
  onSuccessUpdate: [accountHandler, autoInvestSettingsHandler, alertsHandler],
  onFailureUpdate: 'afterLostAnswer',
  // The switch has no place for a message, unlike the forms and the choice of a strategy.
  hasErrorToast: ({ action }) => action === 'enable' || action === 'disable',
  echo: true,
});

/**
 * Removes the message about the last change, and keeps what was typed. All screens of autoinvest share one form, so a new
 * one would otherwise open with the refusal of another.
 */
export const forgetAutoInvestRefusal = () => openForm(autoInvestHandler.formName);
