import { useLayoutEffect, useState } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { useScreenFocus } from '#/routing/navigate';
import { appStateHandler } from '#/state/app';
import {
  closeConnectionToast,
  connectFunctionalComponent,
  isConnectionToastShown,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { networkReconnectFormHandler, networkState, NetworkStateCause } from '#/state/network';

const EXPLANATIONS = {
  [NetworkStateCause.Offline]: 'Интернет не доступен, проверьте ваше подключение к интернету',
  [NetworkStateCause.ServerUnavailable]:
    'В данный момент ведутся технические работы. Пожалуйста, повторите позже.',
};

const NO_CAUSE = 'В данный момент ведутся технические работы. Пожалуйста, повторите запрос позже.';

const options = {
  selectors: {
    network: networkState.selector,
    app: appStateHandler.selector,
    hasToast: isConnectionToastShown,
  },
  dispatch: { closeToast: closeConnectionToast },
  form: networkReconnectFormHandler,
} satisfies ConnectOptions;

function Network({
  network: { cause },
  app: { lock },
  formBusy,
  handleSubmit,
  hasToast,
  closeToast,
}: BoundProps<typeof options>) {
  const isSeen = useScreenFocus();
  // A toast about the lost connection says the same as this screen, and would cover the button. It is closed in a
  // layout effect, so that nobody sees it flash.
  useLayoutEffect(() => {
    if (isSeen && hasToast) {
      closeToast();
    }
  }, [closeToast, hasToast, isSeen]);

  // After a successful check the account is loaded before this screen goes. Until then the cause is gone, and the text
  // for an unknown one would tell an investor who is being let in that the platform is down.
  const isBusy = formBusy || lock;
  const [shownCause, setShownCause] = useState(cause);
  if (!isBusy && shownCause !== cause) {
    setShownCause(cause);
  }
  return (
    <BlankScreen title="Ошибка соединения">
      <TextParagraph>{shownCause ? EXPLANATIONS[shownCause] : NO_CAUSE}</TextParagraph>
      <ButtonsList>
        <Button text="Повторить" loading={isBusy} onClick={handleSubmit} />
      </ButtonsList>
    </BlankScreen>
  );
}

/**
 * Says why the platform can't be reached, and lets the investor try again. After a success, `state/app` leaves this
 * screen.
 */
export const NetworkScreen = connectFunctionalComponent(Network, options);
