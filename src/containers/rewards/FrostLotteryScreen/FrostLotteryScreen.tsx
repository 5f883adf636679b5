import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Image, View } from 'react-native';

import type { FrostLotteryState } from '#/api/rewards';
import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { Container } from '#/components/pages/Container/Container';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { Link } from '#/components/text/Link/Link';
import { Text } from '#/components/text/Text/Text';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { PropertyItem } from '#/components/widgets/PropertyItem/PropertyItem';
import { openAddress } from '#/platform/openAddress';
import { settings } from '#/settings';
import { updatePersonalSharedSettings } from '#/state/account';
import { frostLotteryStateHandler } from '#/state/account_cashback';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_GRADIENT_SECONDARY, degToVector2 } from '#/theme';
import {
  buildWordForm,
  formatAmountShortText,
  formatDate,
  splitNumberWithDigestGroups,
} from '#/utils/format';
import { useEver } from '#/utils/useEver';

import { LootItem } from './LootItem';
import { describeChance, describeEnding } from './lotteryTexts';
import { styleBuilder } from './styles';
import { TicketItem } from './TicketItem';
import { WinnersWindow } from './WinnersWindow';

const options = {
  selectors: { state: frostLotteryStateHandler.selector },
  dispatch: { updatePersonalSettings: updatePersonalSharedSettings },
  fetch: { lottery: frostLotteryStateHandler },
} satisfies ConnectOptions;

const FROST = require('#/img/frost.png') as number;

const MOST_BONUS = 1_000_000;

const PRIZES = [
  ['СУПЕР ПРИЗ', '+100% на 3 месяца'],
  ['5 призов', '+50% на 3 месяца'],
  ['45 призов', '+15% на 3 месяца'],
] as const;

function Banner() {
  const styles = styleBuilder.use();
  return (
    <LinearGradient {...COLOR_GRADIENT_SECONDARY} {...degToVector2(90)} style={styles.banner}>
      <Image source={FROST} style={styles.frost} />
      <Text style={styles.logo}>Tolvaro</Text>
      <View accessible accessibilityRole="header">
        <Text style={styles.bannerTitle}>Акция</Text>
        <Text style={styles.bannerName}>МОРОЗНАЯ</Text>
      </View>
    </LinearGradient>
  );
}

function Terms({ state }: { state: FrostLotteryState | null }) {
  const styles = styleBuilder.use();
  const min = formatAmountShortText(state?.min_amount);
  return (
    <Container underlined>
      <Link style={styles.rules} href="/doc-view/moroznaya">
        Подробные условия
      </Link>
      <TextParagraph>
        Пополните свой инвестиционный счет на платформе в период проведения акции с{' '}
        {formatDate(state?.start_date)} до {formatDate(state?.end_date)} на сумму от {min},
        получайте билеты участника за каждые {formatAmountShortText(state?.step_amount)} и
        участвуйте в розыгрыше призов, который состоится 29.12.2022.
      </TextParagraph>
      <TextParagraph>
        Максимальный размер бонусного лимита, на который будет начислен приз в случае выигрыша -{' '}
        {formatAmountShortText(MOST_BONUS)}.
      </TextParagraph>
      <TextParagraph>
        При выводе средств в период действия акции билеты "сгорают" пропорционально сумме вывода.
      </TextParagraph>
      <TextParagraph>
        Акция действует только при использовании одной из трех стратегий автоинвестирования —
        консервативная/сбалансированная/агрессивная. Сейф и Рантье должны быть отключены.
      </TextParagraph>
      <TextParagraph>
        Начисление билетов осуществляется в течение дня с момента пополнения счета.
      </TextParagraph>
      <View style={styles.notice}>
        <TextParagraph noMargin>
          Необходимо пополнить счет на сумму, обязательно заканчивающуюся на{' '}
          {describeEnding(state?.activation_penny)}. Это является ключом для участия в акции. Сумма
          разового пополнения должна быть не менее {min}.
        </TextParagraph>
      </View>
    </Container>
  );
}

function Figures({ state }: { state: FrostLotteryState | null }) {
  const styles = styleBuilder.use();
  const count = state?.investors_count ?? 0;
  const investors = buildWordForm(count, ['инвестор', 'инвестора', 'инвесторов']);
  const have = ['уже принял участие', 'уже приняли участие', 'уже приняли участие'] as const;
  return (
    <View style={styles.figures}>
      <PropertyItem
        value={`${splitNumberWithDigestGroups(state?.investors_count, 0)} ${investors}`}
        title={buildWordForm(count, have).toUpperCase()}
      />
      <PropertyItem
        value={splitNumberWithDigestGroups(state?.tickets_count, 0)}
        title="КОЛИЧЕСТВО ВАШИХ БИЛЕТОВ"
      />
      {/* The blank keeps the tile from showing a spinner. */}
      <PropertyItem value=" " title={describeChance(state)} />
    </View>
  );
}

function FrostLottery({ state, updatePersonalSettings, load }: BoundProps<typeof options>) {
  const styles = styleBuilder.use();
  const [isOpen, setOpen] = useState(false);
  const hasOpened = useEver(isOpen);
  useEffect(() => {
    updatePersonalSettings({ extra_frost_viewed: true });
  }, [updatePersonalSettings]);

  const { tickets = [], winners = [] } = state ?? {};
  const { lotteryBroadcastUrl: broadcast } = settings;
  return (
    <BlankPage white header={<PageHeader title="Акция Морозная" allowBackNavigation />}>
      <Banner />
      <Container underlined>
        <Text style={styles.subtitle}>
          {'Предновогодний  розыгрыш призов для инвесторов Tolvaro'}
        </Text>
      </Container>
      {load.state === 'failed' && <LoadFailure onRetry={load.reload} />}
      <Terms state={state} />
      {tickets.length > 0 && (
        <Container underlined>
          <Text style={styles.heading} accessibilityRole="header">
            Ваши номера билетов
          </Text>
          <View style={styles.tickets}>
            {tickets.map((ticket) => (
              <TicketItem key={ticket.title} {...ticket} />
            ))}
          </View>
        </Container>
      )}
      <Container underlined>
        <Text style={[styles.heading, styles.heading__centered]} accessibilityRole="header">
          Призовой фонд
        </Text>
        {PRIZES.map(([title, content]) => (
          <LootItem key={title} title={title} content={content} />
        ))}
      </Container>
      <Figures state={state} />
      <ButtonsList>
        {broadcast && <Button text="Смотреть трансляцию" onClick={() => openAddress(broadcast)} />}
        {winners.length > 0 && <Button outlined text="Итоги" onClick={() => setOpen(true)} />}
      </ButtonsList>
      {hasOpened && (
        <WinnersWindow isOpen={isOpen} winners={winners} onClose={() => setOpen(false)} />
      )}
    </BlankPage>
  );
}

/** The lottery before the New Year: its terms, the investor's tickets and, after the draw, the winners. */
export const FrostLotteryScreen = connectFunctionalComponent(FrostLottery, options);
