import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { useNavigate } from '#/navigation/navigate';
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

const options = {
  selectors: {
    total: portfolioContractsHandler.totalSelector,
    ids: (state: StoreState) => portfolioSellStateHandler.selector(state).selected_loan_ids,
    inverse: (state: StoreState) => portfolioSellStateHandler.selector(state).inverse,
    isSelling: (state: StoreState) => portfolioContractsBatchSellHandler.formSubmitting(state),
  },
  dispatch: { switchMode: portfolioSwitchSellMode, renewPreview: renewSalePreview },
} satisfies ConnectOptions;

function Buttons(props: BoundProps<typeof options>) {
  const { total = 0, ids, inverse, isSelling, switchMode, renewPreview } = props;
  const styles = styleBuilder.use();
  const navigate = useNavigate();
  const isAnyChosen = inverse ? ids.length !== total : ids.length > 0;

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
          text={inverse || ids.length > 0 ? 'Выставить заявки' : 'Торговля'}
          disabled={total <= 0 || !isAnyChosen}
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
