import { useLayoutEffect } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { BlankScreen } from '#/components/pages/BlankScreen/BlankScreen';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { useScreenFocus } from '#/navigation/navigate';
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
  selectors: { networkState: networkState.selector, isConnectionToastShown },
  dispatch: { closeConnectionToast },
  form: networkReconnectFormHandler,
} satisfies ConnectOptions;

function Network({
  networkState: { cause },
  formSubmitting,
  handleSubmit,
  isConnectionToastShown: hasToast,
  closeConnectionToast: closeToast,
}: BoundProps<typeof options>) {
  const isSeen = useScreenFocus();
  // Before it is drawn: it says the same, and lies over the button.
  useLayoutEffect(() => {
    if (isSeen && hasToast) {
      closeToast();
    }
  }, [closeToast, hasToast, isSeen]);
  return (
    <BlankScreen title="Ошибка соединения">
      <TextParagraph>{cause ? EXPLANATIONS[cause] : NO_CAUSE}</TextParagraph>
      <ButtonsList>
        <Button text="Повторить" loading={formSubmitting} onClick={handleSubmit} />
      </ButtonsList>
    </BlankScreen>
  );
}

/** Why the platform can't be reached, and a way to try again. Whoever hears that it can be decides where to go. */
export const NetworkScreen = connectFunctionalComponent(Network, options);
