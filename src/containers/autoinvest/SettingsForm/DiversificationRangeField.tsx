import { useMemo, type ReactNode } from 'react';

import {
  connectToField,
  connectToReadField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';
import { FormAlert } from '#/components/inputs/FormAlert/FormAlert';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { accountHandler } from '#/state/account';
import { autoInvestHandler } from '#/state/autoinvest';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { ratingInGroup, type RatingGroup } from '#/utils/ratings';

import { isTooSmall, ShareSlider } from '../Ranges/ShareSlider';

type Props = Pick<BoundFieldProps, 'value' | 'onChange' | 'error' | 'touched'> & {
  ratingGroup: RatingGroup;
  disabled: boolean;
  balance: number | undefined;
};

const TOO_SMALL =
  'Минимальная сумма инвестиции 100 рублей, для корректной работы автоинвеста исправьте уровень диверсификации.';

/** The largest share of the portfolio for one company whose rating is in a group. */
const DiversificationRangeField = connectToField(
  ({ value, onChange, error, touched, ratingGroup, disabled, balance }: Props) => {
    const input = useMemo(() => ({ value, onChange }), [value, onChange]);
    const warning = isTooSmall(value, balance) ? TOO_SMALL : undefined;
    return (
      <>
        <ShareSlider
          isBinding
          group={ratingGroup}
          sum={balance}
          disabled={disabled}
          input={input}
        />
        <FormAlert error={(touched && error) || warning} />
      </>
    );
  },
);

type GroupProps = Pick<BoundFieldProps, 'value'> & { group: RatingGroup; children: ReactNode };

/** Draws something only while the chosen ratings touch a group. */
const WithGroup = connectToReadField(({ value, group, children }: GroupProps) =>
  ratingInGroup(value as readonly string[], group) ? children : null,
);

const options = {
  selectors: { balance: (state) => accountHandler.selector(state)?.balance?.total },
  // Only for the amounts beside the shares. Without them, the shares can still be set.
  fetch: { account: accountHandler },
} satisfies ConnectOptions;

const { field } = autoInvestHandler;

const GROUPS = [
  { group: 'A', name: field('diversification_a') },
  { group: 'B', name: field('diversification_b') },
  { group: 'C', name: field('diversification_c') },
] as const;

const AllShares = ({ balance, disabled }: BoundProps<typeof options> & { disabled: boolean }) => (
  <>
    <TextParagraph>Диверсификация</TextParagraph>
    {GROUPS.map(({ group, name }) => (
      <WithGroup key={group} name={field('risk_level')} group={group}>
        <DiversificationRangeField
          name={name}
          ratingGroup={group}
          disabled={disabled}
          balance={balance}
        />
      </WithGroup>
    ))}
  </>
);

/** The shares for all groups of ratings that the investor has chosen. */
export const DiversificationFields = connectFunctionalComponent(AllShares, options);
