/** The investor's tariff. */
export enum AccountType {
  Regular = 10,
  Premium = 20,
  Ultra = 30,
}

const TYPE_NAMES: Readonly<Record<number, string>> = {
  [AccountType.Regular]: 'Standard',
  [AccountType.Premium]: 'Premium',
  [AccountType.Ultra]: 'Ultra',
};

/** The tariff's name, or undefined if this version of the app doesn't know the tariff. */
export const getAccountTypeName = (accountType: number) => TYPE_NAMES[accountType];

/** On what ground the investor was recognised as qualified. */
export enum AccountPassedType {
  EDUCATION = 'education',
  ASSETS_DEPOSIT = 'assets-deposit',
  ASSETS_SHARES = 'assets-shares',
  BROKER = 'broker',
  EXPERIENCE = 'experience',
  TURNOVERS = 'turnovers',
}

/** What the button of an alert on the home screen does. */
export enum ButtonType {
  NONE = 'none',
  LINK = 'link',
  LINK_EXTERNAL = 'link-external',
  REFERRAL = 'referral',
  MANAGE_QUALIFICATION = 'manage-qualification',
  CHANGE_STRATEGY = 'change-strategy',
  MONEY_TOPUP = 'money-topup',
  UPDATE_APP = 'update-app',
}

/** What the chosen category of a month's cashback raises: the interest rate or the term. */
export enum CashbackSelectionType {
  INTEREST_RATE = 'interest_rate',
  TERM = 'term',
}

/** Why an investor gets a bonus for their first top-up. */
export enum CashbackFirstPaymentBonusType {
  NEW_INVESTOR = 'new-investor',
  REFERRAL_PARTNER = 'referral-partner',
  REFERRAL_FRIEND = 'referral-friend',
  BLOGGER = 'blogger',
}

/** Features that the platform switches on for single accounts. */
export enum AccountFeaturesType {
  ONBOARDING_WIZARD_FIRST = 'onboarding--wizard-first--mobile',
  BONUS_MENU = 'bonus-menu',
  HOME_WAITINGS_INTEREST_RATE = 'waitings-interest-rate',
  CASHBACK_EDIT = 'cashback-edit',
  CASHBACK_MODAL_AUTOSCROLL = 'cashback--autoscroll',
  CASHBACK_QUALIFICATION_WIZARD_BANNER = 'cashback--qualification-wizard-banner',
  INCOME_CALCULATOR = 'hypothesis-income-calculator',
}
