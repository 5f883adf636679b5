import { useState } from 'react';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { TextInput } from '#/components/inputs/TextInput/TextInput';
import { Text } from '#/components/text/Text/Text';
import { useFirstKeyboard } from '#/components/windows/NativeWindow/useFirstKeyboard';
import { PopupModal } from '#/components/windows/PopupModal/PopupModal';
import {
  accountCashbackFeedbackCommentFormHandler,
  accountCashbackFeedbackHandler,
  accountCashbackFeedbackModalHandler,
  accountCashbackFeedbackValues,
  accountCashbackNavigateToAddFundsModalHandler,
} from '#/state/account_cashback';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { COMMENT_TITLES, cutComment, LONGEST_COMMENT } from './feedbackTexts';
import { MarkInput } from './MarkInput';
import { styleBuilder } from './styles';

// The forms keep their values while the last window reads them.
const scoreOptions = { form: accountCashbackFeedbackHandler, partialForm: true } as const;
const commentOptions = {
  form: accountCashbackFeedbackCommentFormHandler,
  partialForm: true,
} as const;

type ScoreProps = BoundProps<typeof scoreOptions> & { onSent: (score: number) => void };

function Score({ formValues, formChangeField, customSubmit, onSent }: ScoreProps) {
  const { score = 0 } = formValues;
  function send() {
    customSubmit({ score });
    onSent(score);
  }
  return (
    <>
      <MarkInput mark={score} onChange={(value) => formChangeField('score', value)} />
      <ButtonsList vertical wide>
        <Button text="Отправить" disabled={score === 0} onClick={send} />
      </ButtonsList>
    </>
  );
}

const ScoreStep = connectFunctionalComponent(Score, scoreOptions);

type CommentProps = BoundProps<typeof commentOptions> & { onDone: () => void };

function Comment({ formValues, formChangeField, customSubmit, onDone }: CommentProps) {
  const { comment = '' } = formValues;
  const styles = styleBuilder.use();
  useFirstKeyboard();
  function send() {
    customSubmit({ comment });
    onDone();
  }
  return (
    <>
      <TextInput
        value={comment}
        onChange={(text) => formChangeField('comment', cutComment(String(text)))}
        label="Оставьте комментарий"
        multiline
        numberOfLines={3}
        autoFocus
      />
      <Text style={styles.counter}>
        {comment.length} / {LONGEST_COMMENT}
      </Text>
      <ButtonsList vertical wide>
        <Button text="Ответить" disabled={comment.length === 0} onClick={send} />
        <Button type="secondary" text="Закрыть" onClick={onDone} />
      </ButtonsList>
    </>
  );
}

const CommentStep = connectFunctionalComponent(Comment, commentOptions);

const options = {
  selectors: {
    isOpen: accountCashbackFeedbackModalHandler.isOpen,
    values: accountCashbackFeedbackValues,
  },
  dispatch: {
    closeModal: accountCashbackFeedbackModalHandler.close,
    navigateToAddFundsOpen: accountCashbackNavigateToAddFundsModalHandler.open,
  },
} satisfies ConnectOptions;

function Mark(props: BoundProps<typeof options>) {
  const { isOpen, values, closeModal, navigateToAddFundsOpen } = props;
  const [isCommenting, setCommenting] = useState(false);
  if (!isOpen && isCommenting) {
    setCommenting(false);
  }

  function leave() {
    closeModal();
    navigateToAddFundsOpen();
  }

  return (
    <PopupModal
      isShared
      fitting
      isOpen={isOpen === true}
      onClose={leave}
      title={isCommenting ? COMMENT_TITLES[values.score ?? 0] : 'Как вам кэшбек в этом месяце?'}
    >
      {isCommenting ? (
        <CommentStep onDone={leave} />
      ) : (
        <ScoreStep onSent={(score) => (score === 5 ? leave() : setCommenting(true))} />
      )}
    </PopupModal>
  );
}

/** Asks for one to five stars and, if there are fewer than five, for a comment. Then a top-up is suggested. */
export const MarkModal = connectFunctionalComponent(Mark, options);
