import type { PortfolioContract } from '#/api/portfolioContract';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { useNavigate } from '#/routing/navigate';

import { isTraded } from '../contractStatus';

/** The buttons that open the company's screen: one at its description, the other where its loan is traded. */
export function CompanyButtons({ loan_id, status }: Pick<PortfolioContract, 'loan_id' | 'status'>) {
  const navigate = useNavigate();
  const open = (tab_id: string) => () => navigate('company', { loan_id, tab_id });
  return (
    <ButtonsList wide narrow>
      <Button size="small" text="О компании" onClick={open('about')} />
      {isTraded(status) && (
        <Button size="small" type="secondary" text="Торговля" onClick={open('dom')} />
      )}
    </ButtonsList>
  );
}
