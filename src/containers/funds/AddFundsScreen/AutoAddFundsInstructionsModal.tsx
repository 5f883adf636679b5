import { Fragment, useContext, useEffect, useState, type ReactNode } from 'react';
import { Image, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { Header } from '#/components/pages/Header/Header';
import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import { settings } from '#/settings';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { paymentAutoAddFundsInstructionModalHandler } from '#/state/payment';
import { ThemedStyleValue, useThemeContext } from '#/theme';

import { styleBuilder } from './styles';

const options = {
  selectors: { isOpen: paymentAutoAddFundsInstructionModalHandler.isOpen },
  dispatch: {
    closeModal: () => paymentAutoAddFundsInstructionModalHandler.close(),
    resetModal: () => paymentAutoAddFundsInstructionModalHandler.update(),
  },
} satisfies ConnectOptions;

const CHOICE_PICTURE = new ThemedStyleValue<number>({
  light: require('#/img/topUp/slide-1.png') as number,
  dark: require('#/img/topUp/slide-1-dark.png') as number,
});
const TERMS_PICTURE = new ThemedStyleValue<number>({
  light: require('#/img/topUp/slide-2.png') as number,
  dark: require('#/img/topUp/slide-2-dark.png') as number,
});

const LAST_SLIDE = 3;

function PictureSlide({
  picture,
  children,
}: {
  picture: ThemedStyleValue<number>;
  children: ReactNode;
}) {
  const styles = styleBuilder.use();
  return (
    <>
      <TextParagraph>{children}</TextParagraph>
      <View style={styles.slide}>
        <Image
          source={useThemeContext().choose(picture)}
          style={styles.slide_picture}
          resizeMode="contain"
        />
      </View>
    </>
  );
}

/** Begins at its top, though the investor may have scrolled the slide before. */
function Slide({ children }: { children: ReactNode }) {
  const { scrollTo } = useContext(ScrollContext);
  useEffect(() => scrollTo?.({ x: 0, y: 0 }), [scrollTo]);
  return children;
}

const SLIDES = [
  <Fragment key="offer">
    <Header title="Автопополнение" align="center" />
    <TextParagraph>
      Вы можете бесплатно настроить автопополнение своего инвестиционного счета в Tolvaro при
      пополнении со счета в {settings.autoTopUpBank}.
    </TextParagraph>
  </Fragment>,
  <PictureSlide key="choice" picture={CHOICE_PICTURE}>
    При пополнении счета по реквизитам после совершения операции выберите опцию "Регулярный платеж".
  </PictureSlide>,
  <PictureSlide key="terms" picture={TERMS_PICTURE}>
    Настройте параметры регулярного пополнения: сумму и периодичность.
  </PictureSlide>,
  <Fragment key="end">
    <Header title="Готово!" align="center" />
    <TextParagraph>
      Теперь вам не нужно ежемесячно заходить в приложение и пополнять свой инвестиционный счет
      вручную. Сумма зачислится автоматически в указанную дату.
    </TextParagraph>
  </Fragment>,
];

function AutoAddFundsInstructions({ isOpen, closeModal, resetModal }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const [slide, setSlide] = useState(0);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (wasOpen !== isOpen) {
    setWasOpen(isOpen);
    if (isOpen) {
      setSlide(0);
    }
  }
  // The app removes the screen to ask for the PIN, and the window would still be open at the next visit. It isn't closed
  // here, because that would count as read.
  useEffect(() => resetModal, [resetModal]);
  const openState = useModalManagerOpenState('auto-add-funds-instructions', isOpen === true);
  const close = () => closeModal();
  const turn = (by: number) => () => setSlide((now) => Math.min(Math.max(now + by, 0), LAST_SLIDE));
  const isAtEnd = slide === 0 || slide === LAST_SLIDE;
  return (
    <PopupModal isOpen={openState} onClose={close} fitting accessibilityLabel="Автопополнение">
      <Slide key={slide}>{SLIDES[slide]}</Slide>
      {isAtEnd ? (
        <ButtonsList vertical wide>
          {slide === 0 && <Button text="Продолжить" onClick={turn(1)} />}
          <Button type="secondary" text="Закрыть" onClick={close} />
        </ButtonsList>
      ) : (
        <>
          <ButtonsList wide>
            <Button type="alternative" text="Назад" onClick={turn(-1)} />
            <Button text="Далее" onClick={turn(1)} />
          </ButtonsList>
          <Link style={styles.slide_leave} onClick={close}>
            Пропустить обучение
          </Link>
        </>
      )}
    </PopupModal>
  );
}

/** Explains in four slides how an investor's bank can repeat a top-up by itself. */
export const AutoAddFundsInstructionsModal = connectFunctionalComponent(
  AutoAddFundsInstructions,
  options,
);
