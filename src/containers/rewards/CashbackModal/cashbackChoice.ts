import type { AccountCashback, CashbackSelection } from '#/api/rewards';
import { AccountFeaturesType } from '#/state/account/enums';
import { findCondition, progressTowards } from '#/state/account_cashback/rules';
import { equals } from '#/utils/equals';

/** What the investor has pressed in the window, and for which offer. */
export type CashbackDraft = {
  start_date: string | undefined;
  stored: CashbackSelection | null | undefined;
  /** The pressed cell. If there is none, the stored choice is shown. */
  cell?: Omit<CashbackSelection, 'extra'>;
  isExtra: boolean;
};

/**
 * Begins with what the platform has stored. What was pressed before no longer counts if that has changed since, or if a
 * new month has begun.
 */
export function continueDraft(offer: AccountCashback, draft?: CashbackDraft): CashbackDraft {
  const { start_date, selection: stored } = offer;
  return draft && draft.start_date === start_date && equals(draft.stored, stored)
    ? draft
    : { start_date, stored, isExtra: stored?.extra === true };
}

/** Tells what the window shows of an offer, and what the investor may do with it. */
export function readCashbackChoice(
  offer: AccountCashback,
  given: CashbackDraft | undefined,
  features: readonly string[] = [],
) {
  const { conditions = [], selection: taken, extra_condition_available } = offer;
  const { cell, isExtra } = continueDraft(offer, given);
  const stored = findCondition(offer, taken ?? undefined);
  // A pressed cell counts only while the offer lists its category.
  const wanted = (findCondition(offer, cell) && cell) ?? taken ?? undefined;
  const chosen = findCondition(offer, wanted);

  const editable = conditions.filter(
    ({ min_amount, term }) =>
      (stored?.min_amount && min_amount >= stored.min_amount) ||
      (stored?.term && term >= stored.term),
  );
  const canEdit =
    Boolean(taken) && editable.length > 0 && features.includes(AccountFeaturesType.CASHBACK_EDIT);
  // An "extra" that is no longer offered stays as the platform has stored it.
  const extra = extra_condition_available ? isExtra : taken?.extra === true;
  return {
    stored,
    chosen,
    editable,
    /** True if the investor may exchange the stored choice for another one. */
    canEdit,
    /** True if the stored choice holds for the rest of the month. */
    isFinal: Boolean(taken) && !canEdit,
    /** What a submit would send. */
    selection: chosen && wanted && { ...chosenCell(wanted), extra },
    progress: progressTowards(offer, chosen),
    isExtra,
    showsExtra: extra_condition_available === true && isExtra,
  };
}

/** What the investor is asked to confirm. Once any of it changes, the question no longer stands. */
export const getQuestion = (
  { start_date, selection: stored }: AccountCashback,
  { selection, canEdit }: ReturnType<typeof readCashbackChoice>,
) => ({ start_date, stored, selection, canEdit });

const chosenCell = ({ condition_id, type }: Omit<CashbackSelection, 'extra'>) => ({
  condition_id,
  type,
});
