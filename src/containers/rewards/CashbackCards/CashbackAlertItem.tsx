import { useFontScale } from '#/components/text/Text/fitting';
import { FancyAlertItem } from '#/components/widgets/FancyAlertItem/FancyAlertItem';
import { connectFunctionalComponent } from '#/state/framework';
import { COLOR_OFF_WHITE, COLOR_OFF_WHITE__THEMED, useThemeContext } from '#/theme';

import { describeTimeLeft, getOfferLook } from './cardRules';
import { cardOptions, useCashbackCard, type CardProps } from './useCashbackCard';

const BACKGROUNDS = {
  light: require('#/img/alerts/cashback-bg-light.png') as number,
  dark: require('#/img/alerts/cashback-bg-dark.png') as number,
};

const ICON = require('#/img/cashback-icon--2.png') as number;
const BONUS_ICON = require('#/img/cashback-icon--bonus.png') as number;

type Props = CardProps & {
  closable?: boolean;
  onClose?: () => void;
};

function CashbackAlert({ closable, onClose, ...props }: Props) {
  const { cashback } = props;
  const { choose } = useThemeContext();
  const hasRoom = useFontScale() < 1.2;
  const { isChosen, month, rate, drawProgress, card } = useCashbackCard(props);
  if (!cashback || cashback.disabled) {
    return null;
  }
  const given = { ...card, closable, onClose };
  if (isChosen) {
    return (
      <FancyAlertItem
        {...given}
        title={`Выбранные категории кэшбека на ${month}`}
        // The title says it, too, and large letters need its room.
        description={hasRoom ? 'Кэшбек' : undefined}
        descriptionContent={drawProgress(false)}
        backgroundBaseColor={choose(COLOR_OFF_WHITE__THEMED)}
        backgroundImageSrc={choose(BACKGROUNDS)}
      />
    );
  }
  const { isBonus, colors } = getOfferLook(cashback);
  const icon = isBonus ? BONUS_ICON : ICON;
  return (
    <FancyAlertItem
      {...given}
      title={
        cashback.first_payment_boost
          ? 'Бонус за первое пополнение'
          : `Активируйте кэшбек на ${month}`
      }
      description={describeTimeLeft(cashback) ?? (rate && <>до {rate} годовых</>)}
      textColor={COLOR_OFF_WHITE}
      backgroundBaseColor={colors[0]}
      backgroundEndColor={colors[1]}
      gradientAngle={135}
      // Large letters need its room.
      iconSrc={hasRoom ? icon : undefined}
    />
  );
}

/** The card that offers the month's cashback, and shows the progress once a category is chosen. */
export const CashbackAlertItem = connectFunctionalComponent(CashbackAlert, cardOptions);
