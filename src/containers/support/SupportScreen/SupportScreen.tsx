import { View } from 'react-native';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ActionButtonGroup } from '#/components/buttons/ActionButtonGroup/ActionButtonGroup';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { ChatIcon, EmailIcon, FaqIcon, IdeaIcon, PhoneIcon } from '#/components/icons/Icons';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { tryToOpenLink } from '#/platform/openAddress';
import { settings } from '#/settings';
import { copyToClipboard, feedbackServiceSsoSignUpHandler, managerHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { getUnreadCount } from '#/state/jivo';
import { COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';
import { buildEmailLink, buildPhoneLink } from '#/utils/format/contacts';

import { AccountManager } from './AccountManager';
import { styleBuilder } from './styles';

const options = {
  selectors: { manager: managerHandler.selector, unreadCount: getUnreadCount },
  dispatch: { copyToClipboard },
  fetch: { manager: managerHandler },
  form: feedbackServiceSsoSignUpHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = BoundProps<typeof options>;

/** The phone number and the e-mail address of the support. A long press copies them, as does a press that opens nothing. */
function Contacts({ copyToClipboard: copy }: Pick<Props, 'copyToClipboard'>) {
  const { supportPhone, supportEmail } = settings;
  const copyPhone = () =>
    copy({
      data: supportPhone.replace(/[()\s]/g, ''),
      successMessage: 'Телефон технической поддержки успешно скопирован!',
    });
  const copyEmail = () =>
    copy({
      data: supportEmail,
      successMessage: 'E-Mail технической поддержки успешно скопирован!',
    });
  const openOr = (link: string, otherwise: () => void) => async () => {
    if (!(await tryToOpenLink(link))) {
      otherwise();
    }
  };
  return (
    <ButtonsList vertical wide>
      <Button
        type="grey_dark"
        icon={PhoneIcon}
        text={supportPhone}
        onClick={openOr(buildPhoneLink(supportPhone), copyPhone)}
        onLongPress={copyPhone}
      />
      <Button
        type="grey_dark"
        icon={EmailIcon}
        text={supportEmail}
        onClick={openOr(buildEmailLink(supportEmail), copyEmail)}
        onLongPress={copyEmail}
      />
    </ButtonsList>
  );
}

function Support(props: Props) {
  const { manager, unreadCount, formBusy, customSubmit } = props;
  const styles = styleBuilder.use();
  const color = useThemeContext().choose(COLOR_PRIMARY__THEMED);
  return (
    <BlankPage white header={<PageHeader title="Поддержка" />}>
      <View style={styles.content}>
        {manager && <AccountManager manager={manager} />}
        <ActionButtonGroup>
          <ActionButton
            icon={<IdeaIcon color={color} />}
            text="Идеи"
            onClick={() => customSubmit({})}
          >
            {formBusy && <ThemedActivityIndicator size="small" />}
          </ActionButton>
          <ActionButton icon={<FaqIcon color={color} />} text="F.A.Q." to="faq" />
          <ActionButton
            icon={<ChatIcon color={color} />}
            text="Начать чат с поддержкой"
            to="jivo"
            last
          >
            <BadgeIcon value={unreadCount} />
          </ActionButton>
        </ActionButtonGroup>
        <Contacts copyToClipboard={props.copyToClipboard} />
      </View>
    </BlankPage>
  );
}

/** All ways to reach the platform. */
export const SupportScreen = connectFunctionalComponent(Support, options);
