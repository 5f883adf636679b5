import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';

import { LoanContractExchangeModal } from './LoanContractExchangeModal';

/** Holds nothing but the order window, which opens here as it does on a company's screen. */
export const LoanExchangeScreen = () => (
  <BlankPage header={<PageHeader title="Выставление заявки" allowBackNavigation />}>
    <LoanContractExchangeModal />
  </BlankPage>
);
