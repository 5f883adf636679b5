/*
 * Binds the list of limits to a form field, with one row for each rating and a single window that
 * they share. A tap copies the limit of that row into a draft, the window changes the draft, and
 * saving puts it back into the list through onChange. Closing without saving leaves the list
 * alone, and the next tap overwrites the draft.
 */
import { useCallback, useState } from 'react';
import { View } from 'react-native';

import type { AutoInvestRatingLimit } from '#/api/autoinvest';
import {
  connectToField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { useDataRef } from '#/utils/useDataRef';

import { AutoinvestRatingSetting, AutoinvestRatingSettingHeader } from './AutoinvestRatingSetting';
import { RatingLimitWindow } from './RatingLimitWindow';
import { LimitsStep } from './steps';

type Props = Pick<BoundFieldProps, 'value' | 'onChange' | 'error' | 'touched'> & {
  isTourOver: boolean;
};

function RatingLimits({ value, onChange, error, touched, isTourOver }: Props) {
  const limits = (value || []) as readonly AutoInvestRatingLimit[];
  const latest = useDataRef(limits);
  // The window's choices are kept here, because on iOS it is mounted anew after another window has covered it.
  const [chosen, setChosen] = useState<AutoInvestRatingLimit>();
  const [isOpen, setOpen] = useState(false);
  const open = useCallback(
    (index: number) => {
      // Reading through the ref keeps this callback the same when the limits change, so the
      // memoised rows that didn't change aren't redrawn.
      setChosen(latest.current[index]);
      setOpen(true);
    },
    [latest],
  );
  // Merges into the latest draft, so that quick successive changes don't undo each other. Its
  // identity never changes, which the slider's memoised input relies on.
  const change = useCallback(
    (changed: Partial<AutoInvestRatingLimit>) =>
      setChosen((limit) => limit && { ...limit, ...changed }),
    [],
  );

  function save() {
    if (chosen) {
      // Missing rates are saved as an open range. The row then shows ∞ instead of an empty cell.
      const saved = { ...chosen, interest_rate_level: chosen.interest_rate_level ?? [0, 0] };
      // Finds the entry by its rating, not by its position. The others keep their identity.
      onChange(limits.map((limit) => (limit.rating === saved.rating ? saved : limit)));
    }
    setOpen(false);
  }

  return (
    <View>
      <AutoinvestRatingSettingHeader />
      {limits.map((item, index) => {
        const row = (
          <AutoinvestRatingSetting key={item.rating} index={index} item={item} onOpen={open} />
        );
        // Only the first row carries the step of the tour. The key is repeated because the wrapper
        // is then the list's element.
        return index === 0 ? (
          <LimitsStep key={item.rating} isTourOver={isTourOver}>
            {row}
          </LimitsStep>
        ) : (
          row
        );
      })}
      <FormAlert error={touched ? error : undefined} />
      {chosen && (
        <RatingLimitWindow
          isOpen={isOpen}
          limit={chosen}
          onChange={change}
          onClose={() => setOpen(false)}
          onSave={save}
        />
      )}
    </View>
  );
}

/** The limits for all ratings, each in a row. */
export const RatingLimitsField = connectToField(RatingLimits);
