import type { OrNewer } from '#/utils/orNewer';
// In this file, amounts are in roubles, rates and shares are fractions, and dates are texts such as "2025-03-09".

export type PortfolioContractStatus =
  | 'active'
  | 'waiting'
  | 'delayed'
  | 'overdue'
  | 'restructured'
  | 'default'
  | 'closed'
  | 'sold'
  | 'transferred';

/** An investor's part in one loan. */
export type PortfolioContract = {
  /** The id of the contract itself, by which its details are requested. */
  id: number;
  /** The id of the loan, which is needed to open the borrower's page and to sell the contract. */
  loan_id: number;
  company: string;
  loan_name?: string;
  loan_isin?: string;
  loan_class?: number;
  /** When the investor bought the contract. */
  date: string;
  amount: number;
  /** What the investor paid for the contract. On the secondary market, this isn't the amount that was lent. */
  purchased_amount: number;
  contracts_count: number;
  /** The term of the loan in days. */
  term: number;
  interest_rate: number;
  rating: string;
  status: OrNewer<PortfolioContractStatus>;
  /** How much of the loan is paid back, as a fraction. */
  progress?: number;
  /** What is still owed to the investor. */
  principal_debt: number;
  /** The total income so far. A negative number is a loss. */
  profit: number;
  /** The interest that the whole loan is expected to bring. `tax` is the tax expected on it. */
  revenue: number;
  tax: number;
  /** The interest that has grown since the last payment, before tax. */
  nkd: number;
  paid_interest: number;
  paid_fine: number;
  next_payment_date?: string;
  /** The investor's open orders on the secondary market. */
  active_purchase_contracts_count?: number;
  active_sell_contracts_count?: number;
  preview_small_url?: string;
  preview_url?: string;
  image_url?: string;
};

export type ContractPaymentStatus = 'next' | 'paid' | 'paid_overdue' | 'overdue' | 'default';

export type ContractPayment = {
  id: number | string;
  date: string;
  principal: number;
  interest: number;
  fine: number;
  tax: number;
  /** The debt that is left after this payment. */
  principal_debt: number;
  overdue_days: number;
  status: OrNewer<ContractPaymentStatus>;
};

export type ContractFile = {
  id: number;
  name?: string;
  /** The name of a file that belongs to an event. Such files have no `name`. */
  title?: string;
  url: string;
};

/** How the debt of a borrower who doesn't pay is collected. */
export enum CommunicationRecordType {
  DEBT_COLLECTION = 10,
  /** The debt is collected through the courts. */
  DEBT_ENFORCEMENT = 20,
}

export type ContractCollectionEvent = {
  id: number;
  type: OrNewer<CommunicationRecordType>;
  date: string;
  message: string;
  files?: readonly ContractFile[] | null;
};

export type ContractRiskRating = {
  rating: string;
  /** Probability of default. */
  pd: number;
  /** Exposure at default. */
  ead: number;
  /** Loss given default. */
  lgd: number;
  /** Expected loss. */
  el: number;
};

export type PortfolioContractDetails = {
  /** What has been done to collect the debt, beginning with the oldest event. */
  events?: readonly ContractCollectionEvent[] | null;
  schedule?: readonly ContractPayment[] | null;
  files?: readonly ContractFile[] | null;
  rating?: ContractRiskRating | null;
};

/** The details of a contract that everybody can see on the secondary market. */
export type PortfolioPublicContractDetails = PortfolioContractDetails;
