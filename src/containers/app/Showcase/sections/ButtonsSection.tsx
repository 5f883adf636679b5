/*
 * Shows buttons in their types, sizes, contents and states, followed by the lists, loaders, cards
 * and slides that go with them. The first groups are built by mapping over lists of types and
 * sizes, so a new value in a list adds its samples with no other change. Only the group that tries
 * out presses and countdowns holds state; the others are fixed pictures of what the props give.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { Button, type ButtonProps } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { ContentLoader } from '#/components/buttons/ContentLoader/ContentLoader';
import { FeatureCard } from '#/components/buttons/FeatureCard/FeatureCard';
import { NavigationProgress } from '#/components/buttons/NavigationProgress/NavigationProgress';
import * as Icons from '#/components/icons/Icons';
import {
  SlidesShowIconItem,
  type SlidesShowIconItemProps,
} from '#/components/slides/SlidesShowIconItem/SlidesShowIconItem';
import { Text } from '#/components/text/Text/Text';
import {
  buildDefaultFontStyle,
  COLOR_GRADIENT_STORIES,
  COLOR_OFF_WHITE,
  COLOR_PRIMARY,
} from '#/theme';
import { useTickTimer, useTickTimerV2 } from '#/utils/useTickTimer';

import { Line } from '../parts';

/**
 * `as const` keeps the names as literal types, which the button's `type` can be checked against; a
 * plain array would widen them to string.
 */
const FILLED = [
  'default',
  'primary',
  'secondary',
  'grey_dark',
  'error',
  'success',
  'alternative',
  'link',
] as const;

const GRADIENTS = [
  'gradient_main',
  'gradient_secondary',
  'gradient_accent',
  'gradient_pin',
  'gradient_pin_delete',
  'gradient_pin_face_id',
] as const;

const SIZES = ['large', 'default', 'small', 'xsmall'] as const;

/**
 * React Native's bundler replaces this call with a number that stands for the image, hence the
 * cast. The path has to be a literal, as it is resolved while bundling, and it is relative to this
 * folder: five steps up lead out of `src`.
 */
const PICTURE = require('../../../../../assets/icon.png') as number;

/**
 * `slide` has a fixed height because the section lies in a scrolling page, which offers no height
 * of its own to fill.
 */
const styles = StyleSheet.create({
  rows: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 10 },
  slide: { height: 600 },
  story: { ...buildDefaultFontStyle('400'), color: COLOR_OFF_WHITE },
});

const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/**
 * The 8 filled types come in 4 states each and the 6 gradients in 2, which makes 8 * 4 + 6 * 2 =
 * 44 buttons. The loading ones have no text, so the accessibility label is what names them.
 */
function Variants() {
  return (
    <View style={styles.rows}>
      {FILLED.map((type) => (
        <Row key={type}>
          <Button type={type} size="small" text={type} block />
          <Button type={type} size="small" text="outlined" outlined block />
          <Button type={type} size="small" text="disabled" disabled block />
          <Button type={type} size="small" loading block accessibilityLabel="loading" />
        </Row>
      ))}
      {GRADIENTS.map((type) => (
        <Row key={type}>
          <Button type={type} text={type} block />
          <Button type={type} text="disabled" disabled block />
        </Row>
      ))}
    </View>
  );
}

/**
 * The entries pass an icon in three forms: a component, a ready element and an image number. Each
 * entry is repeated in 4 sizes, 16 buttons in all. The text is the key within a row, so it has to
 * be present and differ between entries. The badges below go from one digit to two and on to a
 * word.
 */
function Contents() {
  const contents: ButtonProps[] = [
    { text: 'Войти', icon: Icons.ButtonRightArrowIcon, iconPosition: 'right' },
    { text: 'Позвонить', icon: <Icons.PhoneIcon color={COLOR_OFF_WHITE} />, badge: 3 },
    { text: 'Портфель', icon: PICTURE, badge: 12, round: true },
    { text: 'Отправляем', loading: true },
  ];
  return (
    <View style={styles.rows}>
      {SIZES.map((size) => (
        <Row key={size}>
          {contents.map((content) => (
            <Button key={content.text} {...content} size={size} />
          ))}
        </Row>
      ))}
      <Row>
        <Button
          size="small"
          type="secondary"
          icon={Icons.ButtonRightArrowIcon}
          accessibilityLabel="Далее"
        />
        <Button size="small" loading accessibilityLabel="loading" />
        {[1, 9, 10, 'Новое'].map((value) => (
          <BadgeIcon key={value} value={value} />
        ))}
        {[1, 12].map((value) => (
          <BadgeIcon key={value} value={value} size="small" />
        ))}
      </Row>
    </View>
  );
}

function Presses() {
  const [heard, setHeard] = useState('пока ничего');
  const [isOpen, setOpen] = useState(false);
  // `isOpen` is shown nowhere: it is there to change the timer's dependency when the button is
  // pressed. At 5 the button reads "Отключить (5)" and is disabled; at 0 the number goes away and
  // the button can be pressed.
  const confirmIn = useTickTimer(5, [isOpen]);
  // The same number picks the text and disables the button, so `sendAgain` can be pressed only
  // once the countdown has reached 0.
  const [sendIn, sendAgain] = useTickTimerV2(60, true);
  return (
    <View style={styles.rows}>
      <Line testID="button-heard">Нажато: {heard}</Line>
      <Row>
        <Button
          text="Нажать или держать"
          onClick={() => setHeard('коротко')}
          onLongPress={() => setHeard('долго')}
          testID="button"
        />
        <Button text="Открыть адрес" type="link" href="https://example.com" />
      </Row>
      <Button
        type="error"
        text={confirmIn ? `Отключить (${confirmIn})` : 'Отключить'}
        disabled={confirmIn > 0}
        onClick={() => setOpen(!isOpen)}
      />
      <Button
        type="link"
        text={sendIn ? `Отправить код повторно через ${sendIn} сек.` : 'Выслать код повторно'}
        disabled={sendIn > 0}
        onClick={sendAgain}
      />
    </View>
  );
}

/**
 * The `false` in the last list is what a condition that does not hold leaves behind. React draws
 * nothing for it, yet ButtonsList still receives it among its children, beside the one real
 * button.
 */
const Lists = () => (
  <View>
    <ButtonsList>
      <Button text="Вход" type="primary" size="large" />
      <Button text="Регистрация" size="large" />
    </ButtonsList>
    <ButtonsList narrow>
      <Button text="Подтвердить перевод на брокерский счёт" />
      <Button text="Отменить и вернуться к списку заявок" type="secondary" />
    </ButtonsList>
    <ButtonsList vertical wide>
      <Button text="Продолжить" />
      <Button text="Пропустить обучение" type="link" />
    </ButtonsList>
    <ButtonsList narrow>
      <Button text="Одна на всю ширину" block />
      {false}
    </ButtonsList>
  </View>
);

/**
 * Of six steps, 0 and 5 are the ends when counting from zero, and 2 lies between them. The first
 * card passes markup together with `descriptionAsHtml`; the second passes plain text without it,
 * and has a title too long for its place.
 */
const Cards = () => (
  <View>
    {[0, 2, 5].map((step) => (
      <NavigationProgress key={step} stepsCount={6} currentStep={step} />
    ))}
    <FeatureCard
      title="Рекомендация по стратегии: сбалансированная"
      color="#FFF"
      icon={<Icons.IdeaIcon size={40} color={COLOR_PRIMARY} />}
      iconSize={64}
      description="<p>Подойдёт тем, кто готов к <b>умеренному риску</b>.</p>"
      descriptionAsHtml
    />
    <FeatureCard
      title="Название, которое никак не помещается в две строки даже на самом широком телефоне, а значит, обрывается"
      icon={<Icons.IdeaIcon size={18} color={COLOR_PRIMARY} />}
      description="Нажмите, чтобы узнать больше."
      footer={<Line>Подвал карточки</Line>}
      onClick={() => {}}
    />
  </View>
);

/**
 * The three entries cover a titled picture, a loading state and text over a picture. The text is
 * 25 characters repeated 20 times, 500 in all, to give the scrolling content some length.
 */
const SLIDES: SlidesShowIconItemProps[] = [
  { title: 'Оставляйте банковскую прибыль себе', iconImage: PICTURE },
  { loading: true, gradientColor: COLOR_GRADIENT_STORIES },
  {
    iconImage: PICTURE,
    gradientColor: COLOR_GRADIENT_STORIES,
    scrollContent: <Text style={styles.story}>{'Рассказ поверх картинки. '.repeat(20)}</Text>,
  },
];

/**
 * The names of a slide's props, such as "title,iconImage", make up its key. Two slides with the
 * same props in the same order would clash, even if their values differed.
 */
const Slides = () => (
  <View style={styles.rows}>
    {SLIDES.map((slide) => (
      <View key={Object.keys(slide).join()} style={styles.slide}>
        <SlidesShowIconItem {...slide} />
      </View>
    ))}
  </View>
);

/**
 * The loaders have no component of their own and reuse Row, so that both sizes stand side by side.
 */
export const ButtonsSection = () => (
  <>
    <Variants />
    <Contents />
    <Presses />
    <Lists />
    <Row>
      <ContentLoader />
      <ContentLoader size="small" />
    </Row>
    <Cards />
    <Slides />
  </>
);
