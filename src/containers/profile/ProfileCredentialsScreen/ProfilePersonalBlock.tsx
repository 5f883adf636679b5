import type { ProfileInfo } from '#/api/profile';

import { InfoBlock } from './InfoBlock';

export type PersonalDataProps = { personalData: ProfileInfo | null };

export function ProfilePersonalBlock({ personalData }: PersonalDataProps) {
  const profile = personalData?.profile;
  return (
    <InfoBlock
      title="Персональные данные"
      data={[
        { title: 'ФИО', value: profile?.name },
        { title: 'E-mail', value: profile?.email },
        { title: 'Телефон', value: profile?.phone },
        { title: 'ИНН', value: profile?.inn },
        { title: 'Паспорт', value: profile?.passport_number },
        { title: 'Дата рождения', value: profile?.birthday },
      ]}
    />
  );
}
