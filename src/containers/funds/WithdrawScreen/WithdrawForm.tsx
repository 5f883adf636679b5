import { View } from 'react-native';

import type { AccountData, AccountInfo } from '#/api/profileAccount';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextInputField } from '#/components/inputs/TextInput/TextInput';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { navigateBack } from '#/routing/navigate';
import { settings } from '#/settings';
import { isIdentified } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { withdrawHandler } from '#/state/withdraw';
import { FieldAmountValueConverter } from '#/utils/fieldConverters';
import { isEmptyValue, parseFloatExt } from '#/utils/validators';

import { FreeBalance } from './FreeBalance';
import { styleBuilder } from './styles';

const options = {
  dispatch: { touch: withdrawHandler.formTouchField },
  form: withdrawHandler,
  // Otherwise each digit would redraw the whole form.
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = {
  info: AccountInfo | null | undefined;
  account: AccountData;
  onEditDetails: () => void;
  /** Gets the height of what has to stay between the amount and the keyboard: messages and buttons. */
  onHeightBelowAmount: (height: number) => void;
};

/** Why the investor can't withdraw money yet, if anything is missing. */
function findObstacle({ info, account }: Pick<Props, 'info' | 'account'>) {
  if (!isIdentified(info, account)) {
    return 'Перед выводом необходимо пройти идентификацию на платформе, пожалуйста обратитесь к клиентской поддержке за помощью';
  }
  const { account: number, bank, bic, corr_account } = account.credentials ?? {};
  return [number, bank, bic, corr_account].some(isEmptyValue)
    ? 'Перед выводом необходимо заполнить банковские реквизиты'
    : undefined;
}

function Form({
  info,
  account,
  onEditDetails,
  onHeightBelowAmount,
  touch,
  field,
  handleSubmit,
  formBusy,
  formSubmitting,
  formAlert,
  invalid,
  pristine,
}: Props & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const { balance, credentials, inn } = account;
  const obstacle = findObstacle({ info, account });

  /** Says at once that an amount is too large. Other messages wait until the investor leaves the field. */
  function checkAgainstBalance(amount: unknown) {
    if (parseFloatExt(amount) > balance?.free) {
      touch('amount');
    }
  }

  return (
    <View style={styles.content}>
      <FreeBalance amount={balance?.free} onEditDetails={onEditDetails} />
      <DataTable
        boldValues
        wideValues
        alignValuesToRight
        data={[
          { title: 'Получатель', value: info?.name },
          { title: 'ИНН получателя', value: inn },
          { title: 'Номер счета получателя', value: credentials?.account },
          { title: 'БИК', value: credentials?.bic },
          { title: 'Банк', value: credentials?.bank },
          { title: 'Корр. счет', value: credentials?.corr_account },
        ]}
      />
      <FormAlert
        warning={`Внимание. Перевод может быть осуществлен только на счет, открытый на ваше имя. Мы не зачисляем переводы на счета, открытые в ${settings.refusedBank}.`}
      />
      <FormAlert error={obstacle} />
      <View onLayout={({ nativeEvent }) => onHeightBelowAmount(nativeEvent.layout.height)}>
        {!obstacle && (
          <>
            <TextInputField
              name={field('amount')}
              label="Сумма"
              // The code by SMS is for the amount that was sent, and the investor must still see that one.
              disabled={formSubmitting}
              keyboardType="decimal-pad"
              onChange={checkAgainstBalance}
              {...FieldAmountValueConverter}
            />
            <FormAlert error={formAlert} />
          </>
        )}
        <ButtonsList wide>
          <Button type="secondary" text="Отмена" onClick={() => navigateBack()} />
          <Button
            text="Подтвердить"
            loading={formBusy}
            disabled={invalid || pristine || obstacle !== undefined}
            onClick={handleSubmit}
          />
        </ButtonsList>
      </View>
    </View>
  );
}

/** Shows where the money will go, and takes the amount unless something is missing. */
export const WithdrawForm = connectFunctionalComponent(Form, options);
