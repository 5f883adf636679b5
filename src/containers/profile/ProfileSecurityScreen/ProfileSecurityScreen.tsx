import { Block } from '#/components/blocks/Block/Block';
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { infoHandler } from '#/state/account';
import { AccountType } from '#/state/account/enums';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { ChangePasswordForm } from './ChangePasswordForm';
import { TwoFactorToggleButton } from './TwoFactorToggleButton';

const options = {
  selectors: { info: infoHandler.selector },
  fetch: { infoHandler },
} satisfies ConnectOptions;

const TWO_FACTOR = 'Двухфакторная аутентификация';

function Security({ info }: BoundProps<typeof options>) {
  const isRegular = info?.account_type === AccountType.Regular;
  return (
    <BlankPage white header={<PageHeader title="Безопасность" allowBackNavigation />}>
      <Block title="Дополнительные параметры входа" noMargin useHeaderBorders>
        <InputRow label={TWO_FACTOR} bold disabled={isRegular} noPadding>
          <TwoFactorToggleButton label={TWO_FACTOR} disabled={isRegular} />
        </InputRow>
        {isRegular && (
          <TextParagraph noMargin>
            {'Данная функция доступна только для '}
            <Link inline to="profile-tariffs">
              тарифа Premium
            </Link>
          </TextParagraph>
        )}
      </Block>
      <ChangePasswordForm />
    </BlankPage>
  );
}

/** How the investor signs in: the code by SMS, the password and the PIN. */
export const ProfileSecurityScreen = connectFunctionalComponent(Security, options);
