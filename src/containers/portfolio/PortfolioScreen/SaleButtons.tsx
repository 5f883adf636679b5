import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { useNavigate } from '#/routing/navigate';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  portfolioContractsBatchSellHandler,
  portfolioContractsHandler,
  portfolioSellStateHandler,
  portfolioSwitchSellMode,
  renewSalePreview,
} from '#/state/portfolio';

import { styleBuilder } from './styles';

const getSelling = portfolioSellStateHandler.selector;

/** Whether anything that the list finds is ticked. Loans that were unticked before another search don't count. */
function isAnyTicked(state: StoreState): boolean {
  const { selected_loan_ids: ids, inverse } = getSelling(state);
  const total = portfolioContractsHandler.totalSelector(state) ?? 0;
  if (!inverse || total === 0) {
    return total > 0 && ids.length > 0;
  }
  const rows = portfolioContractsHandler.selector(state);
  const isTicked = rows.some(({ loan_id }) => !ids.includes(loan_id));
  // Further pages may have ticked loans, too.
  return isTicked || (rows.length < total && ids.length !== total);
}

const options = {
  selectors: {
    isAnyTicked,
    hasChosen: (state: StoreState) =>
      getSelling(state).inverse || getSelling(state).selected_loan_ids.length > 0,
    isSelling: portfolioContractsBatchSellHandler.formBusy,
  },
  dispatch: { switchMode: portfolioSwitchSellMode, renewPreview: renewSalePreview },
} satisfies ConnectOptions;

function Buttons(props: BoundProps<typeof options>) {
  const { hasChosen, isSelling, switchMode, renewPreview } = props;
  const styles = styleBuilder.use();
  const navigate = useNavigate();

  function showPreview() {
    renewPreview();
    navigate('portfolio-batch-sell');
  }

  return (
    <View style={styles.buttons}>
      <ButtonsList wide narrow>
        <Button
          size="small"
          type="secondary"
          text="Отмена"
          onClick={() => switchMode({ mode: 'view' })}
        />
        <Button
          size="small"
          text={hasChosen ? 'Выставить заявки' : 'Торговля'}
          disabled={!props.isAnyTicked}
          // The next sale has to wait until it is known what has become of the last one.
          loading={isSelling}
          onClick={showPreview}
        />
      </ButtonsList>
    </View>
  );
}

/** Ends the choice of contracts, or leads on to their sale. */
export const SaleButtons = connectFunctionalComponent(Buttons, options);
