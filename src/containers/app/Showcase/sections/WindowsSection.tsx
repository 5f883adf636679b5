import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { TextInput } from '#/components/inputs/TextInput/TextInput';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { ConfirmationModal } from '#/components/windows/ConfirmationModal/ConfirmationModal';
import { Modal } from '#/components/windows/Modal/Modal';
import { useModalManagerOpenState } from '#/components/windows/ModalManager/ModalManager';
import { OnboardingWindow } from '#/components/windows/OnboardingWindow/OnboardingWindow';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import { Tooltip } from '#/components/windows/Tooltip/Tooltip';
import { buildRange } from '#/utils/lists';

import { Action, Line } from '../parts';

const LONG =
  'Деньги вернутся на счёт в течение одного рабочего дня. Пока заявка обрабатывается, её можно отменить в истории операций.';

const useOpen = () => {
  const [isOpen, setOpen] = useState(false);
  return { isOpen, open: () => setOpen(true), close: () => setOpen(false) };
};

function SheetExample() {
  const sheet = useOpen();
  const popup = useOpen();
  const [note, setNote] = useState<unknown>();
  return (
    <>
      <Action title="Шторка" onPress={sheet.open} />
      <Modal isOpen={sheet.isOpen} onClose={sheet.close} title="Вывод средств">
        <TextParagraph>{LONG}</TextParagraph>
        <TextInput label="Примечание" value={note} onChange={setNote} />
        <Tooltip title="Комиссию удерживает банк, а не платформа." spotMargin={5}>
          <TextParagraph noMargin>Комиссия — 0 ₽</TextParagraph>
        </Tooltip>
        <ButtonsList vertical wide>
          <Button text="Подробнее" onClick={popup.open} />
          <Button text="Закрыть шторку" type="link" onClick={sheet.close} />
        </ButtonsList>
        <PopupModal isOpen={popup.isOpen} onClose={popup.close} title="Как это работает" small>
          <TextParagraph>{LONG}</TextParagraph>
        </PopupModal>
      </Modal>
    </>
  );
}

function LongSheetExample() {
  const { isOpen, open, close } = useOpen();
  return (
    <>
      <Action title="Длинная шторка" onPress={open} />
      <Modal isOpen={isOpen} onClose={close} title="Правила размещения" wide>
        <LongText />
        <Tooltip title="Правила действуют с 1 марта." spotMargin={5}>
          <TextParagraph noMargin>Редакция от 1 марта</TextParagraph>
        </Tooltip>
      </Modal>
    </>
  );
}

function PopupExamples() {
  const big = useOpen();
  const untitled = useOpen();
  const question = useOpen();
  return (
    <>
      <Action title="Карточка" onPress={big.open} />
      <PopupModal isOpen={big.isOpen} onClose={big.close} title="Кешбэк за январь">
        <LongText />
      </PopupModal>
      <Action title="Карточка без заголовка" onPress={untitled.open} />
      <PopupModal
        isOpen={untitled.isOpen}
        onClose={untitled.close}
        accessibilityLabel="Возврат денег"
        xsmall
      >
        <TextParagraph>{LONG}</TextParagraph>
      </PopupModal>
      <Action title="Вопрос" onPress={question.open} />
      <ConfirmationModal
        isOpen={question.isOpen}
        onClose={question.close}
        onSubmit={question.close}
        title="Отменить заявку"
        description={LONG}
        confirmButtonType="error"
      />
    </>
  );
}

/**
 * Two sheets of which iOS shows one at a time: the sheet for the code replaces the one for the address until it is
 * closed.
 */
function ManagedExample() {
  const email = useOpen();
  const code = useOpen();
  return (
    <>
      <Action title="Два окна по очереди" onPress={email.open} />
      <Modal
        isOpen={useModalManagerOpenState('showcase-email', email.isOpen)}
        onClose={email.close}
        title="Новый адрес почты"
        small
      >
        <Button text="Запросить код" onClick={code.open} />
      </Modal>
      <Modal
        isOpen={useModalManagerOpenState('showcase-code', code.isOpen, 1)}
        onClose={code.close}
        title="Код из сообщения"
        small
      >
        <Button text="Подтвердить" onClick={code.close} />
      </Modal>
    </>
  );
}

/** A sheet belongs to its screen: it hides when its button opens another screen, and shows again on the way back. */
function LeadingExample() {
  const sheet = useOpen();
  return (
    <>
      <Action title="Окно со ссылкой" onPress={sheet.open} />
      <Modal isOpen={sheet.isOpen} onClose={sheet.close} title="Вход в другой аккаунт" small>
        <Button text="Указать телефон" to="login-phone" />
      </Modal>
    </>
  );
}

const STEPS = ['Активы', 'Пополнение счёта', 'События'];

function TourExample() {
  const [step, setStep] = useState<number>();
  const finish = () => setStep(undefined);
  const isLast = step === STEPS.length - 1;
  return (
    <>
      <Action title="Обучение" onPress={() => setStep(-1)} />
      <OnboardingWindow
        welcome
        isOpen={step === -1}
        title="Добро пожаловать"
        content={
          <TextParagraph>
            Прежде чем вы начнёте инвестировать, расскажем об основных функциях личного кабинета
          </TextParagraph>
        }
        onNext={() => setStep(0)}
        onComplete={finish}
        onClose={finish}
      />
      {STEPS.map((title, index) => (
        <OnboardingWindow
          key={title}
          isOpen={step === index}
          title={title}
          content={<TextParagraph white>{LONG}</TextParagraph>}
          spotMargin={5}
          showNavigationProgress
          stepsCount={STEPS.length}
          currentStepIndex={index}
          allowPrev={index > 0}
          allowNext
          allowComplete={!isLast}
          nextAsComplete={isLast}
          onNext={isLast ? finish : () => setStep(index + 1)}
          onPrev={() => setStep(index - 1)}
          onComplete={finish}
          onClose={finish}
        >
          <Line>{title}</Line>
        </OnboardingWindow>
      ))}
    </>
  );
}

function HintExamples() {
  return (
    <>
      <Row>
        <Tooltip title="Доходность после вычета потерь за последние 12 месяцев." spotMargin={5}>
          <Line>Доходность</Line>
        </Tooltip>
        <Tooltip title="Сумма всех займов, которые ещё не возвращены." spotMargin={5}>
          <Line>В работе</Line>
        </Tooltip>
      </Row>
      <Tooltip detached title="Так выглядит подсказка, которая ничего не подсвечивает.">
        <Line>Отдельная подсказка</Line>
      </Tooltip>
    </>
  );
}

/** Opening a hint near the lower edge scrolls the page until the hint is in the middle of the window. */
function LowHintExample() {
  return (
    <>
      <LongText />
      <Tooltip title="Страница сама подвинулась, чтобы подсказка поместилась." spotMargin={5}>
        <Line>Подсказка внизу страницы</Line>
      </Tooltip>
      <LongText />
    </>
  );
}

function LongText() {
  return (
    <View>
      {buildRange(1, 10).map((number) => (
        <TextParagraph key={number}>{LONG}</TextParagraph>
      ))}
    </View>
  );
}

function Row({ children }: { children: ReactNode }) {
  return <View style={styles.row}>{children}</View>;
}

export function WindowsSection() {
  return (
    <View style={styles.parts}>
      <Row>
        <SheetExample />
        <LongSheetExample />
        <PopupExamples />
        <ManagedExample />
        <LeadingExample />
      </Row>
      <HintExamples />
      <TourExample />
      <LowHintExample />
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 24 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 20 },
});
