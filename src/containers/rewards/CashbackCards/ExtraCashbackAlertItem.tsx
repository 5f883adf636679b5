import { useFontScale } from '#/components/text/Text/fitting';
import { FancyAlertItem } from '#/components/widgets/FancyAlertItem/FancyAlertItem';
import { connectFunctionalComponent } from '#/state/framework';
import { COLOR_OFF_WHITE } from '#/theme';

import { cardOptions, useCashbackCard, type CardProps } from './useCashbackCard';

const ICON = require('#/img/cashback-preview--3.png') as number;

/** Small enough for the whole text beside the icon, also if the name of the month takes a second line above it. */
const LONG_TEXT = { fontSize: 12, lineHeight: 14.4 };

function ExtraCashbackAlert(props: CardProps) {
  const { isChosen, month, rate, drawProgress, card } = useCashbackCard(props);
  const hasRoom = useFontScale() < 1.2;
  const isOffered = props.cashback?.extra_condition_available && !props.cashback.disabled;
  return isOffered ? (
    <FancyAlertItem
      {...card}
      size={hasRoom ? 'small' : undefined}
      title={`Ваш кэшбек на ${month}`}
      descriptionStyle={LONG_TEXT}
      descriptionLines={4}
      description={rate && <>Экстра-кэшбек до {rate} при подтверждении квалификации</>}
      descriptionContent={drawProgress(true)}
      textColor={COLOR_OFF_WHITE}
      backgroundBaseColor="#00CEC5"
      backgroundEndColor="#0838e1"
      gradientAngle={360}
      iconSrc={isChosen || !hasRoom ? undefined : ICON}
    />
  ) : null;
}

/** The card that tells investors who are being identified about the higher cashback that awaits them, if the platform offers one. */
export const ExtraCashbackAlertItem = connectFunctionalComponent(ExtraCashbackAlert, cardOptions);
