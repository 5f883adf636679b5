import { useState } from 'react';
import { View } from 'react-native';

import {
  DadataTextInput,
  DadataType,
  type DadataSuggestion,
} from '#/components/suggestions/DadataTextInput/DadataTextInput';

import { Line } from '../parts';

type Bank = { bic: string; correspondent_account: string; address: { value: string } };

const bankOf = (suggestion: DadataSuggestion) => suggestion.data as Bank | undefined;

function BankItem(suggestion: DadataSuggestion) {
  const bank = bankOf(suggestion);
  return (
    <View>
      <Line>{suggestion.value}</Line>
      <Line>{`${bank?.bic}, ${bank?.address.value}`}</Line>
    </View>
  );
}

/** Shows that one suggestion can fill several fields: here the bank's code, name and account. */
function BankByCode() {
  const [code, setCode] = useState<unknown>('');
  const [bank, setBank] = useState<DadataSuggestion>();
  return (
    <>
      <DadataTextInput
        dadataType={DadataType.Bank}
        label="БИК банка"
        placeholder="9 цифр или название"
        value={code as string}
        onChange={setCode}
        formatSelected={(suggestion) => bankOf(suggestion)?.bic}
        onSuggestionSelect={setBank}
        renderItem={BankItem}
      />
      {bank && <Line>{`${bank.value}, корр. счёт ${bankOf(bank)?.correspondent_account}`}</Line>}
    </>
  );
}

function Company({ error, initial = '' }: { error?: string; initial?: string }) {
  const [name, setName] = useState<unknown>(initial);
  return (
    <DadataTextInput
      dadataType={DadataType.Company}
      label="Название компании или ИНН"
      value={name as string}
      onChange={setName}
      error={error}
    />
  );
}

export function SuggestionsSection() {
  return (
    <>
      <Line>Песочница знает несколько банков и компаний: попробуйте «банк» или «гавань».</Line>
      <BankByCode />
      <Company />
      <Company initial="ООО «Тихая гавань»" error="Выберите компанию из списка" />
      <DadataTextInput
        dadataType={DadataType.Company}
        label="Пока недоступно"
        value="АО «Северный лес»"
        disabled
      />
    </>
  );
}
