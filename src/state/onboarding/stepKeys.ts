/** A step of the tours, as the platform names it. */
export enum OnboardingStepKey {
  DashboardWelcome = 'DASHBOARD_WELCOME',
  DashboardActives = 'DASHBOARD_ACTIVES',
  DashboardInvestmentAccount = 'DASHBOARD_ACCOUNT',
  DashboardAutoInvest = 'DASHBOARD_AUTOINVEST',
  DashboardWithdrawals = 'DASHBOARD_WITHDRAWALS',
  AutoInvestRateLevels = 'AUTOINVEST_RATE_LEVELS',
  AutoInvestDiversification = 'AUTOINVEST_DIVERSIFICATION',
  AutoInvestDuration = 'AUTOINVEST_DURATION',
  AutoInvestStrategies = 'AUTOINVEST_STRATEGIES',
  AutoInvestPro = 'AUTOINVEST_PRO',
  AutoInvestRentier = 'AUTOINVEST_RENTIER',
  /** No tour shows this step, nor `PortfolioEmptyLoans`. */
  Users = 'USERS',
  Settings = 'SETTINGS',
  MultiAccess = 'MULTI_ACCESS',
  DashboardEvents = 'DASHBOARD_EVENTS',
  MarketLoanRequests = 'MARKET_LOAN_REQUESTS',
  MarketExchangeRequests = 'MARKET_EXCHANGE_REQUESTS',
  PortfolioEmptyLoans = 'PORTFOLIO_EMPTY_LOANS',
  PortfolioLoan = 'PORTFOLIO_LOAN',
  /** Not a step of a tour: it says that the investor has seen how a bank transfer tops up their account. */
  AutoAddFundsInstruction = 'AUTO_ADD_FUNDS_INSTRUCTION',
}

const BEGINNING = [
  OnboardingStepKey.DashboardWelcome,
  OnboardingStepKey.DashboardActives,
  OnboardingStepKey.DashboardInvestmentAccount,
  OnboardingStepKey.DashboardAutoInvest,
] as const;

const END = [
  OnboardingStepKey.DashboardWithdrawals,
  OnboardingStepKey.DashboardEvents,
  OnboardingStepKey.Settings,
  OnboardingStepKey.MultiAccess,
  OnboardingStepKey.MarketLoanRequests,
  OnboardingStepKey.MarketExchangeRequests,
  OnboardingStepKey.PortfolioLoan,
] as const;

export const REGULAR_STEPS: readonly OnboardingStepKey[] = [
  ...BEGINNING,
  OnboardingStepKey.AutoInvestRateLevels,
  OnboardingStepKey.AutoInvestDiversification,
  OnboardingStepKey.AutoInvestDuration,
  OnboardingStepKey.AutoInvestStrategies,
  ...END,
];

export const PREMIUM_STEPS: readonly OnboardingStepKey[] = [
  ...BEGINNING,
  OnboardingStepKey.AutoInvestPro,
  OnboardingStepKey.AutoInvestStrategies,
  OnboardingStepKey.AutoInvestRentier,
  ...END,
];
