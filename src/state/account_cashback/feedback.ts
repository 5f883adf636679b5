import { createSelector } from 'reselect';

import {
  apiPostAccountCashbackFeedback,
  apiPostAccountCashbackFeedbackComment,
} from '#/api/rewards';

import { modalHandler, simpleFormHandler, whenAsked } from '../framework';

import { tellRefusal } from './choice';
import { PREFIX } from './resources';

/** Rates the month's cashback with one to five stars. */
export const accountCashbackFeedbackHandler = simpleFormHandler(
  PREFIX,
  'cashback_feedback',
  apiPostAccountCashbackFeedback,
  { onFormError: tellRefusal, title: null },
);

/**
 * Says what the investor missed in the cashback. The answer opens and closes no window: the press that sends the comment
 * has already led on, and the investor may be entering a payment by now.
 */
export const accountCashbackFeedbackCommentFormHandler = simpleFormHandler(
  PREFIX,
  'cashback_feedback_comment',
  apiPostAccountCashbackFeedbackComment,
  { onFormError: tellRefusal, title: null },
);

const dialog = modalHandler(PREFIX, 'cashback_feedback_modal');

/** The window that asks for a rating. It always begins without stars and comment. */
export const accountCashbackFeedbackModalHandler = {
  ...dialog,
  open: () => ({
    ...dialog.open(),
    followedBy: [
      accountCashbackFeedbackHandler.formReset(),
      accountCashbackFeedbackCommentFormHandler.formReset(),
    ],
  }),
};

/** What the investor has entered in the rating window since it last opened, whether it was sent or not. */
export const accountCashbackFeedbackValues = whenAsked(() =>
  createSelector(
    [
      accountCashbackFeedbackHandler.formValues,
      accountCashbackFeedbackCommentFormHandler.formValues,
    ],
    (rating, answer) => ({ score: rating?.score, comment: answer?.comment }),
  ),
);
