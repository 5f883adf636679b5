/*
 * Maps each known reason for an investor's qualification to a title for the user and an icon. The
 * value type includes `undefined`, so the compiler makes callers handle a key that has no entry.
 */
import { AccountPassedType } from '#/state/account/enums';

import {
  IconBroker,
  IconBudget,
  IconCompany,
  IconEducation,
  IconSafe,
  IconSuiteCase,
} from './Icons';
import type { IconComponent } from './Icons/drawing';

/**
 * The icon is a component, not a finished element, so the caller may still choose its colour. The
 * icons used here keep the size of their grid, so passing a size has no effect.
 */
type PassedType = { title: string; icon: IconComponent };

/** Titles and icons of the reasons why an investor is qualified. The platform may send others. */
export const ACCOUNT_PASSED_TYPE_MAP: Readonly<Record<string, PassedType | undefined>> = {
  [AccountPassedType.EDUCATION]: {
    title: 'Высшее экономическое образование в ВУЗе с правом аттестации профучастника',
    icon: IconEducation,
  },
  [AccountPassedType.ASSETS_DEPOSIT]: {
    title: 'Депозитные, металлические счета > 6 млн ₽',
    icon: IconSafe,
  },
  [AccountPassedType.ASSETS_SHARES]: {
    title: 'Общая стоимость ценных бумаг и производных > 6 млн ₽',
    icon: IconBudget,
  },
  [AccountPassedType.BROKER]: {
    title: 'Подтверждение статуса от сторонней финансовой организации',
    icon: IconBroker,
  },
  [AccountPassedType.EXPERIENCE]: {
    title: 'Опыт работы в финансовой компании > 2 лет',
    icon: IconCompany,
  },
  [AccountPassedType.TURNOVERS]: {
    title: 'Активная торговля ценными бумагами и производными на сумму > 6 млн ₽',
    icon: IconSuiteCase,
  },
};
