import { Button } from '#/components/buttons/Button/Button';
import { keepAmounts } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { Modal } from '#/components/windows/Modal/Modal';
import { useNavigate } from '#/routing/navigate';
import { accountHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { formatAmountShortText } from '#/utils/format/numbers';

import { detailsStyleBuilder } from './styles';

/** The balance in roubles from which on autoinvest works. */
export const LEAST_BALANCE = 2000;

const options = {
  selectors: { account: accountHandler.selector },
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & { isOpen: boolean; onClose: () => void };

const TITLE = 'Важная информация';

function Details({ account, isOpen, onClose }: Props) {
  const styles = detailsStyleBuilder.use();
  const navigate = useNavigate();
  const isIdentified = account?.status?.qualification?.wizard;

  function topUp() {
    // Whoever comes back has probably topped up, and needn't be told again.
    onClose();
    navigate(isIdentified ? 'add-funds' : 'qualification');
  }

  return (
    <Modal small isOpen={isOpen} onClose={onClose} accessibilityLabel={TITLE}>
      <Text style={styles.title} accessibilityRole="header">
        {TITLE}
      </Text>
      <Text style={styles.text}>
        Минимальная сумма баланса для функционирования автоинвестирования составляет{' '}
        {keepAmounts(formatAmountShortText(LEAST_BALANCE))}
      </Text>
      <Button text="Пополните ваш счет" onClick={topUp} />
    </Modal>
  );
}

/** Tells an investor with too small a balance what autoinvest needs, and leads to the top-up. */
export const AutoInvestDetailsModal = connectFunctionalComponent(Details, options);
