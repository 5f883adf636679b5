import { useFontScale } from '#/components/text/Text/fitting';
import { FancyAlertItem } from '#/components/widgets/FancyAlertItem/FancyAlertItem';
import { connectFunctionalComponent } from '#/state/framework';
import { COLOR_OFF_WHITE, FONT_SIZE_SMALL } from '#/theme';

import { cardOptions, useCashbackCard, type CardProps } from './useCashbackCard';

const ICON = require('#/img/cashback-preview--3.png') as number;

const LONG_TEXT = { fontSize: FONT_SIZE_SMALL, lineHeight: FONT_SIZE_SMALL * 1.2 };

function ExtraCashbackAlert(props: CardProps) {
  const { isChosen, month, rate, drawProgress, card } = useCashbackCard(props);
  const hasRoom = useFontScale() < 1.2;
  return props.cashback?.disabled ? null : (
    <FancyAlertItem
      {...card}
      size={hasRoom ? 'small' : undefined}
      title={`Ваш кэшбек на ${month}`}
      descriptionStyle={LONG_TEXT}
      description={rate && <>Экстра-кэшбек до {rate} при подтверждении квалификации</>}
      descriptionContent={drawProgress(true)}
      textColor={COLOR_OFF_WHITE}
      backgroundBaseColor="#00CEC5"
      backgroundEndColor="#0838e1"
      gradientAngle={360}
      iconSrc={isChosen || !hasRoom ? undefined : ICON}
    />
  );
}

/** The card that tells investors who are being identified about the higher cashback that awaits them. */
export const ExtraCashbackAlertItem = connectFunctionalComponent(ExtraCashbackAlert, cardOptions);
