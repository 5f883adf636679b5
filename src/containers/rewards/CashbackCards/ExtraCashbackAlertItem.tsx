import { FancyAlertItem } from '#/components/widgets/FancyAlertItem/FancyAlertItem';
import { connectFunctionalComponent } from '#/state/framework';
import { COLOR_OFF_WHITE } from '#/theme';

import { cardOptions, useCashbackCard, type CardProps } from './useCashbackCard';

const ICON = require('#/img/cashback-preview--3.png') as number;

function ExtraCashbackAlert(props: CardProps) {
  const { isChosen, month, rate, drawProgress, card } = useCashbackCard(props);
  return props.cashback?.disabled ? null : (
    <FancyAlertItem
      {...card}
      title={`Ваш кэшбек на ${month}`}
      description={rate && <>Экстра-кэшбек до {rate} при подтверждении квалификации</>}
      descriptionContent={drawProgress(true)}
      textColor={COLOR_OFF_WHITE}
      backgroundBaseColor="#00CEC5"
      backgroundEndColor="#0838e1"
      gradientAngle={360}
      iconSrc={isChosen ? undefined : ICON}
    />
  );
}

/** The card that tells investors who are being identified about the higher cashback that awaits them. */
export const ExtraCashbackAlertItem = connectFunctionalComponent(ExtraCashbackAlert, cardOptions);
