import type { AccountData, AccountInfo } from '#/api/profileAccount';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { isIdentified } from '#/state/account';

type Props = { info?: AccountInfo | null; account?: AccountData | null };

/**
 * Tells investors who aren't identified yet that their money will arrive later. Before the account's details have come,
 * nobody is told so, because most investors would be alarmed for nothing.
 */
export function IdentificationWarning({ info, account }: Props) {
  return !info || !account || isIdentified(info, account) ? null : (
    <FormAlert error="Ваш аккаунт еще находится на идентификации, вы можете перевести деньги сейчас, но они будут зачислены на счет платформы только после прохождения идентификации. Свяжитесь с клиентской поддержкой за помощью, если процесс будет занимать более двух рабочих дней." />
  );
}
