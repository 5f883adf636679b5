import { useState, type ReactNode } from 'react';
import { View } from 'react-native';

import { IdeaIcon } from '#/components/icons/Icons';
import { useStub } from '#/components/text/imageSource/stub';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { DataTable } from '#/components/widgets/DataTable/DataTable';
import { ExpandableBlock } from '#/components/widgets/ExpandableBlock/ExpandableBlock';
import { EventMessageWithFiles } from '#/components/widgets/FileButton/EventMessageWithFiles';
import { FileButton } from '#/components/widgets/FileButton/FileButton';
import { GroupProgressBar } from '#/components/widgets/GroupProgressBar/GroupProgressBar';
import { HorizontalProgressBar } from '#/components/widgets/HorizontalProgressBar/HorizontalProgressBar';
import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import { ProgressBar } from '#/components/widgets/ProgressBar/ProgressBar';
import { PropertyItem } from '#/components/widgets/PropertyItem/PropertyItem';
import { StepProgressBar } from '#/components/widgets/StepProgressBar/StepProgressBar';
import {
  COLOR_ADDITIONAL_BLUE,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY__THEMED,
  COLOR_WARNING,
  createStyleBuilder,
} from '#/theme';
import { formatAmountShortText, formatAmountText } from '#/utils/format';

import { Action, Line } from '../parts';

const styleBuilder = createStyleBuilder({
  parts: { gap: 32 },
  part: { gap: 16 },
  tiles: { flexDirection: 'row', gap: 10 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
});

const COMPANY = 'ООО «Северо-Западная строительно-монтажная компания»';
const PURPOSE = 'Пополнение оборотных средств под залог недвижимости и поручительство собственника';
const HINT = 'Сколько платформа ожидает после вычета возможных потерь.';
const FORTUNE = 1_250_000_000;

function Part({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styleBuilder.use().part}>
      <Line>{title}</Line>
      {children}
    </View>
  );
}

function Cards() {
  const image = useStub();
  const amounts = (
    <>
      <TextParagraph size="small" noMargin>
        {formatAmountShortText(125_000_000)}
      </TextParagraph>
      <TextParagraph size="small" noMargin type="success">
        +18,25 %
      </TextParagraph>
    </>
  );
  return (
    <Part title="Карточки списков">
      <BaseCardItem
        image={image}
        bottomBadgeIcon={<IdeaIcon size={10} color={COLOR_OFF_WHITE} />}
        title={COMPANY}
        subtitle={PURPOSE}
        progressBar={<HorizontalProgressBar value={0.45} type="success" />}
      >
        {amounts}
      </BaseCardItem>
      <BaseCardItem
        image={image}
        title="ИП Ли"
        subtitle={'A+\n24 мес.'}
        main={<Line>A+</Line>}
        shrink
      >
        {amounts}
      </BaseCardItem>
      <BaseCardItem
        disableImage
        title={COMPANY}
        subtitle="Продаётся"
        sell
        progressBar={<HorizontalProgressBar value={0.8} type="warning" size="normal" />}
      >
        {amounts}
      </BaseCardItem>
    </Part>
  );
}

const LOAN = [
  { title: 'Сумма займа', value: formatAmountText(FORTUNE) },
  { title: 'Ожидаемая доходность', value: '18,25 %', hint: HINT },
  {
    title: 'Ожидаемая доходность с учётом страхования',
    value: formatAmountText(FORTUNE),
    hint: HINT,
  },
  { title: 'Цель займа', value: PURPOSE },
  { title: 'Просрочка', value: 0 },
  { title: 'Страница заёмщика', href: 'https://example.com/company' },
];

const BANK = [
  { title: 'Получатель', value: 'АО «Номинальный счёт для инвестиций»' },
  { title: 'Расчётный счёт', value: '40702810900000012345' },
  { title: 'БИК', value: '' },
];

const FILES = [
  { url: '/media/claim.pdf', name: 'Исковое заявление о взыскании задолженности.pdf' },
  { url: '/invest/api/contracts/17/schedule', name: '', title: 'График платежей' },
];

const EVENTS = [
  {
    title: '12.05.2026',
    value: <EventMessageWithFiles message="Подан иск в суд." files={FILES} />,
  },
  { title: '03.04.2026', value: <EventMessageWithFiles message="Отправлена претензия." /> },
];

const Tables = () => (
  <Part title="Таблицы">
    <DataTable data={LOAN} noMargin />
    <DataTable data={LOAN.slice(0, 3)} alignValuesToRight boldValues wideTitles noMargin />
    <DataTable data={LOAN} column large boldTitles noBackground />
    <DataTable data={BANK} allowCopyValues column noMargin />
    <DataTable data={EVENTS} wideValues noMargin />
    <DataTable data={EVENTS} column transparent noPadding noMargin />
  </Part>
);

const Bars = () => (
  <Part title="Ход выплат и доли">
    <HorizontalProgressBar value={0.45} type="success" />
    <HorizontalProgressBar value={0.45} type="success" light size="normal" />
    <HorizontalProgressBar value={0.7} type="danger" size="normal" useStripes />
    <HorizontalProgressBar value={0.7} type="default" size="normal" />
    {[0, 0.08, 0.48, 1.3].map((value) => (
      <HorizontalProgressBar key={value} value={value} size="large" showLabel useStripes />
    ))}
    <HorizontalProgressBar
      value={0.3}
      type="colorful"
      size="large"
      useStripes
      minValue={0}
      maxValue={FORTUNE}
    />
    <ProgressBar progress={0.62} type="success" label="Собрано 62%" />
    <ProgressBar progress={0.15} type="info" label={`Вложено ${formatAmountText(FORTUNE)}`} />
    <StepProgressBar stepsCount={10} value={0.7} />
    <GroupProgressBar
      values={[0.2, 0.05]}
      type="success"
      labels={['Ожидаемый доход', 'Ожидаемые потери']}
    />
    <GroupProgressBar values={[0.25, 0.002]} type="success" renderTotal labelTotal={HINT} />
    <GroupProgressBar
      values={[0.4, 0.3, 0.1, 0.05]}
      types={['primary', 'success', 'warning', 'danger']}
      disableInlineLabels
      renderTotal
    />
  </Part>
);

const SERIES = [
  { id: 'income', title: 'Доход', color: COLOR_PRIMARY__THEMED },
  { id: 'losses', title: 'Потери и просрочка', color: COLOR_WARNING },
  { id: 'tax', title: 'Налог на доходы физических лиц', color: COLOR_ADDITIONAL_BLUE },
];

function Legends() {
  const styles = styleBuilder.use();
  const [hidden, setHidden] = useState('losses');
  return (
    <Part title="Строки легенды">
      <View style={styles.chips}>
        {SERIES.map((series) => (
          <LegendItem
            key={series.id}
            {...series}
            emptyValue
            outline
            inactive={series.id === hidden}
            onClick={setHidden}
          />
        ))}
      </View>
      <View>
        <LegendItem title="Свободные средства" value={formatAmountText(FORTUNE)} hint={HINT} />
        <LegendItem
          title="Ожидаемая доходность портфеля с учётом возможных потерь"
          value="18,25 %"
          color={COLOR_WARNING}
          hint={HINT}
        />
        <LegendItem title="Итого" value={formatAmountText(FORTUNE)} large bold boldValues />
        <LegendItem title="Загружается" narrow />
      </View>
      <View style={styles.chips}>
        {SERIES.map(({ id, ...series }) => (
          <LegendItem key={id} {...series} value="1 250 000 ₽" direction="vertical" />
        ))}
      </View>
    </Part>
  );
}

function Tiles() {
  const styles = styleBuilder.use();
  return (
    <Part title="Плитки">
      <View style={styles.tiles}>
        <PropertyItem title="Выдано займов за всё время" value="1,25 млрд ₽" outline />
        <PropertyItem title="Инвесторов" value="48 215" outline boldValue />
      </View>
      <View style={styles.tiles}>
        <PropertyItem title="Доход" value="+1 250 ₽" filled inverted type="success" align="left" />
        <PropertyItem title="Потери" value="-320 ₽" filled inverted type="danger" align="right" />
        <PropertyItem title="Загрузка" filled inverted />
      </View>
    </Part>
  );
}

function Expandables() {
  const [count, setCount] = useState(1);
  const [heard, setHeard] = useState('пока ничего');
  return (
    <Part title="Раскрывающиеся блоки">
      <View>
        <ExpandableBlock
          title="Как рассчитывается ожидаемая доходность портфеля?"
          onChange={(isOpen) => setHeard(isOpen ? 'открыт' : 'закрыт')}
        >
          <TextParagraph noMargin>{HINT}</TextParagraph>
        </ExpandableBlock>
        <ExpandableBlock title="График платежей" expanded noBorder>
          <DataTable data={LOAN.slice(0, count)} noMargin />
          <Action title="Показать ещё" onPress={() => setCount(count + 1)} />
          <Action title="Свернуть" onPress={() => setCount(1)} />
        </ExpandableBlock>
        <ExpandableBlock title="Без стрелки" arrow={false} />
      </View>
      <Line testID="expandable-heard">Первый блок: {heard}</Line>
    </Part>
  );
}

const Files = () => (
  <Part title="Документы">
    <View>
      <FileButton title="Договор займа № 1257 от 12.05.2026 с приложениями" url="/media/a.pdf" />
      <FileButton title="Выписка" url="/media/b.xlsx" type="shadow" icon="excel" />
    </View>
  </Part>
);

export function WidgetsSection() {
  return (
    <View style={styleBuilder.use().parts}>
      <Cards />
      <Tables />
      <Bars />
      <Legends />
      <Tiles />
      <Expandables />
      <Files />
    </View>
  );
}
