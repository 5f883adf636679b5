import type { FrostLotteryState } from '#/api/rewards';
import { formatAmountText, formatPercentExt } from '#/utils/format';

/** What the sum of a top-up has to end with. */
export function describeEnding(penny: number | null | undefined): string {
  return typeof penny === 'number' && penny < 1
    ? `${Math.round(penny * 100)} копеек`
    : formatAmountText(penny);
}

/** How the investor's chance compares with that of the others. */
export function describeChance(state: FrostLotteryState | null): string {
  if (!state) {
    return '';
  }
  const percent = formatPercentExt(state.chance_percent, { addSpace: false });
  const word = state.chance_bigger ? 'выше' : 'ниже';
  return `Ваши шансы на победу ${word},\n чем у ${percent} участников`;
}
