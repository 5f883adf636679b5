import { Button } from '#/components/buttons/Button/Button';

import { InfoBlock } from './InfoBlock';
import type { PersonalDataProps } from './ProfilePersonalBlock';

export function AccountCredentialsBlock({ personalData }: PersonalDataProps) {
  const { credentials, profile } = personalData ?? {};
  return (
    <InfoBlock
      title="Банковские реквизиты"
      data={[
        { title: 'Расчетный счет', value: credentials?.account },
        { title: 'Банк', value: credentials?.bank },
        { title: 'БИК', value: credentials?.bic },
        { title: 'Корр. счет', value: credentials?.corr_account },
        { title: 'Инвестиционный счет Tolvaro', value: profile?.public_id },
      ]}
    >
      <Button outlined text="Редактировать" to="credentials-settings" />
    </InfoBlock>
  );
}
