import type { CompanyLoan } from '#/api/marketCompany';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { LoanTabs } from '#/containers/portfolio/PortfolioScreen/ContractDetails/LoanTabs';
import { PaymentTable } from '#/containers/portfolio/PortfolioScreen/ContractDetails/PaymentTable';
import { isTraded } from '#/containers/portfolio/PortfolioScreen/contractStatus';
import { useNavigate } from '#/routing/navigate';
import { formatAmountText, formatDate } from '#/utils/format';

/** What opens below a loan: its payments, and the investor's part in it. */
export function CompanyLoanCardDetails(loan: CompanyLoan) {
  const { id, status, date, investing_debt_amount, payments } = loan;
  const navigate = useNavigate();
  const trade = isTraded(status) && (
    <ButtonsList wide narrow>
      <Button
        size="small"
        text="Торговля"
        onClick={() => navigate('company', { loan_id: id, tab_id: 'dom' })}
      />
    </ButtonsList>
  );
  return (
    <LoanTabs activeTabId="payments">
      <TabContainer id="payments" title="График">
        {trade}
        <PaymentTable payments={payments ?? []} />
      </TabContainer>
      <TabContainer id="parameters" title="Параметры">
        {trade}
        <DataTable
          data={[
            { title: 'Дата выдачи', value: formatDate(date) },
            { title: 'Мои инвестиции', value: formatAmountText(investing_debt_amount) },
          ]}
          boldValues
          alignValuesToRight
          noMargin
        />
      </TabContainer>
    </LoanTabs>
  );
}
