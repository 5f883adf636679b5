// Money in roubles, rates and shares as fractions, dates as in "2025-03-09".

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

/** What an investor holds of one loan. */
export type PortfolioContract = {
  /** The contract's own; its details are asked for by it. */
  id: number;
  /** The loan's; its company is asked for by it, and it is what is sold. */
  loan_id: number;
  company: string;
  loan_name?: string;
  loan_isin?: string;
  loan_class?: number;
  /** When the investor bought it. */
  date: string;
  amount: number;
  /** What the investor paid for it, which on the secondary market is not what was lent. */
  purchased_amount: number;
  contracts_count: number;
  /** In days. */
  term: number;
  interest_rate: number;
  rating: string;
  status: PortfolioContractStatus;
  /** How much of it is paid back. */
  progress?: number;
  /** What is still owed to the investor. */
  principal_debt: number;
  /** So far; below 0 it is a loss. */
  profit: number;
  /** The interest to expect of the whole loan, and the tax on it. */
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
  /** What is left of the debt after this payment. */
  principal_debt: number;
  overdue_days: number;
  status: ContractPaymentStatus;
};

export type ContractFile = {
  id: number;
  name?: string;
  /** Stands for the name in the files of events. */
  title?: string;
  url: string;
};

/** How a debt is collected. */
export enum CommunicationRecordType {
  DEBT_COLLECTION = 10,
  /** Through the courts. */
  DEBT_ENFORCEMENT = 20,
}

export type ContractCollectionEvent = {
  id: number;
  type: CommunicationRecordType;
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
  /** The oldest first. */
  events?: readonly ContractCollectionEvent[] | null;
  schedule?: readonly ContractPayment[] | null;
  files?: readonly ContractFile[] | null;
  rating?: ContractRiskRating | null;
};

/** What the secondary market shows of a contract to everybody. */
export type PortfolioPublicContractDetails = PortfolioContractDetails;
