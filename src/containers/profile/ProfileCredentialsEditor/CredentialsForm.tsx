import { View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextInputField, type TextInputProps } from '#/components/inputs/TextInput/TextInput';
import {
  DadataTextInputField,
  DadataType,
  type DadataSuggestion,
} from '#/components/suggestions/DadataTextInput/DadataTextInput';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type FieldName,
} from '#/state/framework';
import {
  leaveBankFieldHandler,
  profileCredentialsHandler,
  selectBankHandler,
} from '#/state/profile';

import { getBankItemRenderer, nameOf } from './getBankItemRenderer';
import { styleBuilder } from './styles';

const options = {
  dispatch: { selectBank: selectBankHandler.action, leaveBankField: leaveBankFieldHandler.action },
  form: profileCredentialsHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

const withoutSpaces = (text: unknown) => String(text).replaceAll(/\s/g, '');

/** A field for the 20 digits of an account. Banks show these in groups, so spaces that were pasted along are removed. */
const AccountField = (props: { name: FieldName } & Pick<TextInputProps, 'label' | 'disabled'>) => (
  <TextInputField {...props} normalize={withoutSpaces} keyboardType="number-pad" />
);

type Props = { onCancel: () => void };

function Form({
  onCancel,
  selectBank,
  leaveBankField,
  field,
  handleSubmit,
  formBusy,
  formSubmitting: isSubmitting = false,
  formAlert,
  invalid,
}: Props & BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const search = {
    dadataType: DadataType.Bank,
    renderItem: getBankItemRenderer(styles),
    onSuggestionSelect: (suggestion: DadataSuggestion) => selectBank(suggestion),
    disabled: isSubmitting,
  };
  return (
    <View style={styles.content}>
      <AccountField name={field('account')} label="Расчетный счет" disabled={isSubmitting} />
      <DadataTextInputField
        {...search}
        name={field('bic')}
        label="Выберите банк из списка"
        formatSelected={({ data }) => data?.bic}
        onBlur={() => leaveBankField('bic')}
      />
      <DadataTextInputField
        {...search}
        name={field('bank')}
        label="Наименование банка"
        formatSelected={nameOf}
        onBlur={() => leaveBankField('bank')}
      />
      <AccountField name={field('corr_account')} label="Корр. счет" disabled={isSubmitting} />
      <FormAlert error={formAlert} />
      <ButtonsList wide>
        <Button type="secondary" text="Отмена" disabled={isSubmitting} onClick={onCancel} />
        <Button text="Сохранить" loading={formBusy} disabled={invalid} onClick={handleSubmit} />
      </ButtonsList>
    </View>
  );
}

/** The investor's bank account. The bank is found by its BIC or name, and one choice fills all of its fields. */
export const CredentialsForm = connectFunctionalComponent(Form, options);
