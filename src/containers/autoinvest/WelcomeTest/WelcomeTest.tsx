import { useContext, useEffect, useEffectEvent } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { NavigationProgress } from '#/components/buttons/NavigationProgress/NavigationProgress';
import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { sendSimpleEvent } from '#/state/events';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { welcomeTestFormHandler } from '#/state/tests';
import { WELCOME_TEST_CONFIG } from '#/state/tests/questions';

import { EmbedTestManager } from './EmbedTestManager';
import { Recommendation } from './Recommendation';

/** The step before the first question. The questions are the steps from 0 on, and behind them comes the result. */
export const INTRO = -1;

const RESULT = WELCOME_TEST_CONFIG.questions.length;

const options = {
  dispatch: { sendSimpleEvent },
  form: welcomeTestFormHandler,
  includeFormValues: false,
} satisfies ConnectOptions;

type Props = BoundProps<typeof options> & {
  /** The host keeps the step, because a window may mount its content again. */
  step: number;
  onQuestionChanged: (step: number) => void;
  /** Called when the investor connects the recommended strategy. */
  onComplete: () => void;
  /** Called when the investor leaves without that. */
  onClose: () => void;
  /** Leaves out the button that leads to the choice of a strategy. */
  disableManualSelection?: boolean;
};

type QuestionsProps = Pick<Props, 'step' | 'onQuestionChanged'> & {
  onAnswersSubmit: (config: unknown, values: Readonly<Record<string, unknown>>) => void;
};

function Questions({ step, onQuestionChanged, onAnswersSubmit }: QuestionsProps) {
  // The page keeps the answers. If it is loaded anew, as after another window has covered this one, they are gone.
  const beginAnew = useEffectEvent(() => step > 0 && onQuestionChanged(0));
  useEffect(() => void beginAnew(), []);

  const { scrollTo } = useContext(ScrollContext);
  const goOn = () => {
    if (step < RESULT - 1) {
      onQuestionChanged(step + 1);
      scrollTo?.({ x: 0, y: 0 });
    }
  };
  return (
    <>
      <NavigationProgress stepsCount={RESULT} currentStep={step} />
      <EmbedTestManager
        testId="investor-test-investment-strategy"
        showQuestionsIndividually
        shrinkContainer
        currentQuestionIndex={step}
        // The last question is over when its answers come.
        onNextQuestionClick={goOn}
        onAnswersSubmit={onAnswersSubmit}
        onReload={() => onQuestionChanged(0)}
      />
    </>
  );
}

function Flow(props: Props) {
  const { step, onQuestionChanged, onComplete, onClose, disableManualSelection } = props;
  if (step >= RESULT) {
    return (
      <Recommendation
        error={props.formAlert}
        isBusy={props.formBusy}
        onComplete={onComplete}
        onClose={onClose}
        disableManualSelection={disableManualSelection}
      />
    );
  }
  if (step > INTRO) {
    const submit: QuestionsProps['onAnswersSubmit'] = (_config, values) => {
      props.customSubmit(values);
      onQuestionChanged(RESULT);
    };
    return <Questions step={step} onQuestionChanged={onQuestionChanged} onAnswersSubmit={submit} />;
  }
  const start = () => {
    props.sendSimpleEvent('investor--welcome-test-started');
    onQuestionChanged(0);
  };
  return (
    <>
      <TextParagraph align="center">
        Мы рекомендуем пройти тест для определения уровня вашего риск-профиля. Тест займет 1 минуту
        и поможет вам выбрать подходящую инвестиционную стратегию. Вы можете сменить стратегию
        самостоятельно в любой момент.
      </TextParagraph>
      <ButtonsList vertical wide>
        <Button text="Пройти тест" onClick={start} />
        <Button type="secondary" text="Закрыть" onClick={onClose} />
      </ButtonsList>
    </>
  );
}

/** The welcome test: an introduction, the questions one by one, and the strategy that suits the answers. */
export const WelcomeTest = connectFunctionalComponent(Flow, options);
