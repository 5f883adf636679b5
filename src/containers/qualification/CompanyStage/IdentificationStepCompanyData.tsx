import { useMemo } from 'react';
import { View } from 'react-native';

import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { Button } from '#/components/buttons/Button/Button';
import { SwitchField } from '#/components/choices/Switch/Switch';
import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { FieldAlert } from '#/components/inputs/FieldAlert/FieldAlert';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import {
  DadataTextInput,
  DadataType,
  type DadataTextInputProps,
} from '#/components/suggestions/DadataTextInput/DadataTextInput';
import { WizardTitle } from '#/components/text/WizardTitle/WizardTitle';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { getCompanyData, qualCompanyHandler, selectCompanyHandler } from '#/state/wizard';

import { companyRows } from './companyRows';
import { getCompanyItemRenderer } from './getCompanyItemRenderer';
import { styleBuilder } from './styles';

const options = {
  selectors: { company: getCompanyData },
  dispatch: { selectCompany: selectCompanyHandler.action },
  form: qualCompanyHandler,
  includeFormValues: false,
  // The investor may have to go back to the passport, and shouldn't have to look for their company again.
  partialForm: true,
} satisfies ConnectOptions;

/** Says from the beginning that a company has to be chosen, and not only typed. */
const CompanyField = connectToField((props: DadataTextInputProps) => (
  <DadataTextInput {...props} touched />
));

const CONSENT =
  'Подтверждаю, что являюсь высшим единоличным руководителем компании. Права распоряжения расчетным счетом не ограничены.';

function CompanyData({
  company,
  selectCompany,
  field,
  handleSubmit,
  formBusy,
  formSubmitting,
  formAlert,
  invalid,
}: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const renderItem = useMemo(() => getCompanyItemRenderer(styles), [styles]);
  return (
    <View style={styles.stage}>
      <WizardTitle>Регистрация как юр. лицо</WizardTitle>
      <CompanyField
        name={field('company')}
        label="Название компании или ИНН"
        dadataType={DadataType.Company}
        disabled={formSubmitting}
        renderItem={renderItem}
        onSuggestionSelect={selectCompany}
      />
      <DataTable column wideValues noMargin data={companyRows(company)} />
      <FormAlert error={formAlert} />
      <InputRow label={CONSENT} noPadding>
        <SwitchField name={field('confirm')} accessibilityLabel={CONSENT} />
      </InputRow>
      <FieldAlert name={field('confirm')} />
      <Button text="Продолжить" loading={formBusy} disabled={invalid} onClick={handleSubmit} />
    </View>
  );
}

/** The stage at which the head of a company says which one it is. */
export const IdentificationStepCompanyData = connectFunctionalComponent(CompanyData, options);
