/*
 * Lays out cards, menu rows, input rows and toast buttons with fixed sample texts. Each group is a
 * component of its own, and the groups that react to presses keep their state to themselves, so a
 * press re-renders that group and not its neighbours. The toast buttons differ in that their
 * functions come in as props, through the connection to the app's state.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { BadgeIcon } from '#/components/blocks/BadgeIcon/BadgeIcon';
import { Block } from '#/components/blocks/Block/Block';
import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { StatusLabel } from '#/components/blocks/StatusLabel/StatusLabel';
import { ActionButton } from '#/components/buttons/ActionButton/ActionButton';
import { ActionButtonGroup } from '#/components/buttons/ActionButtonGroup/ActionButtonGroup';
import { Button } from '#/components/buttons/Button/Button';
import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { Switch } from '#/components/choices/Switch/Switch';
import {
  EditIcon,
  EmailIcon,
  FaqIcon,
  IdeaIcon,
  PhoneIcon,
  WarningIcon,
} from '#/components/icons/Icons';
import { Link } from '#/components/text/Link/Link';
import { TextParagraph } from '#/components/text/TextParagraph/TextParagraph';
import {
  addToastError,
  addToastInfo,
  addToastSuccess,
  addToastWarning,
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_BACKGROUND__THEMED, createStyleBuilder } from '#/theme';

import { Line } from '../parts';

/**
 * `page` reaches out by 20 on both sides and then pads by the same 20. Its background therefore
 * runs wider than the section, while its content stays in line with the rest. Change the two
 * numbers together.
 */
const styleBuilder = createStyleBuilder({
  parts: { gap: 24 },
  // Reaches from side to side, as on a real screen.
  wide: { marginHorizontal: -20 },
  page: { marginHorizontal: -20, padding: 20, backgroundColor: COLOR_BACKGROUND__THEMED },
});

const SHORT = 'Займы выдаются под залог и поручительство собственника.';
const HINT = 'Сумма, на которую платформа ещё может принять заявки инвесторов сегодня.';

/**
 * Each card tries another mix of header and spacing props: a hint, a long title beside an action,
 * a header with borders over unpadded content, and an action with no title at all. The link's
 * handler is empty on purpose of display, so pressing it changes nothing here.
 */
function Cards() {
  return (
    <View style={styleBuilder.use().wide}>
      <Block title="Лимит на платформе" hint={HINT} noMargin>
        <TextParagraph noMargin>{SHORT}</TextParagraph>
      </Block>
      <Block
        title="Персональные данные индивидуального предпринимателя"
        action={<Link onClick={() => {}}>Изменить</Link>}
        useHeaderBorder
      >
        <TextParagraph noMargin>{SHORT}</TextParagraph>
      </Block>
      <Block title="Дополнительные параметры входа" useHeaderBorders noPadding noDelimiter>
        <InputRow label="Двухфакторная аутентификация" bold>
          <StatusLabel text="Скоро" type="success" />
        </InputRow>
      </Block>
      <Block action={<Button text="Все займы" size="small" type="alternative" />} noDelimiter>
        <TextParagraph noMargin>{SHORT}</TextParagraph>
      </Block>
    </View>
  );
}

/**
 * These cards stand on a themed background of their own, because a shadow, or a card without a
 * background, shows only against what lies behind it.
 */
function CardsOnPage() {
  return (
    <View style={styleBuilder.use().page}>
      <Block title="С тенью" shadow noDelimiter noMargin>
        <TextParagraph noMargin>{SHORT}</TextParagraph>
      </Block>
      <Block title="Без фона и полей" noBackground noPadding noPaddingHeader>
        <TextParagraph noMargin>{SHORT}</TextParagraph>
      </Block>
    </View>
  );
}

/**
 * Rows with `onClick` report into `heard`, and the line at the bottom repeats it, so a press can
 * be checked by eye or through the line's testID. Rows with `to` or `href` carry a destination
 * instead and leave `heard` as it is. `last` is set by hand, so it has to move when a row is added
 * at the end of a group.
 */
function Menu() {
  const [heard, setHeard] = useState('пока ничего');
  return (
    <View>
      <ActionButtonGroup title="Настройки аккаунта">
        <ActionButton text="Автоинвест" icon={<IdeaIcon size={20} />} to="autoinvest">
          <BadgeIcon value={3} />
        </ActionButton>
        <ActionButton text="Тарифы" icon={<EditIcon size={20} />} to="profile-tariffs">
          <Line>PREMIUM</Line>
        </ActionButton>
        <ActionButton
          text="Уведомления о переуступке и реструктуризации"
          icon={<EmailIcon size={20} />}
          onClick={() => setHeard('уведомления')}
        />
        <ActionButton text="Обновить приложение" icon={<PhoneIcon size={20} />} last>
          <ThemedActivityIndicator size="small" />
        </ActionButton>
      </ActionButtonGroup>
      <ActionButtonGroup>
        <ActionButton
          text="Частые вопросы"
          icon={<FaqIcon size={20} />}
          href="https://example.com/faq"
          last
        />
      </ActionButtonGroup>
      <ActionButton
        text="Изменить PIN-код"
        border
        primary
        icon={<WarningIcon size={20} />}
        onClick={() => setHeard('PIN-код')}
      />
      <Line testID="menu-heard">Нажато: {heard}</Line>
    </View>
  );
}

/**
 * `loading` and `disabled` are given to the row and not to the switch, so whatever they do to the
 * switch has to come from InputRow. The explicit {' '} around the link keep the words apart, since
 * JSX drops the line breaks there.
 */
function Rows() {
  const [isOn, setOn] = useState(true);
  // One element is placed in all five rows. React mounts a separate switch for each place, but
  // they share `isOn`: turning one off turns off the others too.
  const control = <Switch value={isOn} onChange={setOn} accessibilityLabel="Рассылка" />;
  return (
    <View style={styleBuilder.use().wide}>
      <InputRow label="Акции и Новости платформы" bold useDelimiter>
        {control}
      </InputRow>
      <InputRow
        label={
          <>
            Согласен с{' '}
            <Link inline onClick={() => {}}>
              правилами платформы
            </Link>{' '}
            и с обработкой персональных данных
          </>
        }
        useDelimiter
      >
        {control}
      </InputRow>
      <InputRow label="Сохраняется" loading useDelimiter>
        {control}
      </InputRow>
      <InputRow label="Недоступно на вашем тарифе" disabled useDelimiter>
        {control}
      </InputRow>
      <InputRow label="Без полей" noPadding>
        {control}
      </InputRow>
    </View>
  );
}

const LONG_ERROR =
  'Не удалось отправить заявку: сервер платформы не отвечает. Проверьте соединение и попробуйте ещё раз.';

/**
 * The object is both the argument of the connection and the source of the props' type, so an
 * action added here reaches the component already typed. It stays outside the component, as the
 * connection is made once, on import.
 */
const options = {
  dispatch: { addToastSuccess, addToastWarning, addToastError, addToastInfo },
} satisfies ConnectOptions;

/**
 * Takes the toast functions from its props, and not from the imports of the same names.
 */
const ToastButtons = connectFunctionalComponent((add: BoundProps<typeof options>) => {
  // `as const` keeps each entry a pair of a text and a function; without it, both would get the
  // union of the two types. The texts serve as keys as well, so they have to differ. With four
  // entries, `last` is true at index 3.
  const toasts = [
    ['Успех', () => add.addToastSuccess('Заявка принята')],
    ['Внимание', () => add.addToastWarning('Договор ещё не подписан заёмщиком')],
    ['Ошибка', () => add.addToastError(LONG_ERROR)],
    ['Сведения', () => add.addToastInfo('Платёж придёт завтра')],
  ] as const;
  return (
    <ActionButtonGroup title="Короткие сообщения">
      {toasts.map(([text, onClick], index) => (
        <ActionButton key={text} text={text} onClick={onClick} last={index === toasts.length - 1} />
      ))}
    </ActionButtonGroup>
  );
}, options);

/**
 * The order here is the order on the page, with the gap of 24 between the groups.
 */
export function BlocksSection() {
  return (
    <View style={styleBuilder.use().parts}>
      <Cards />
      <CardsOnPage />
      <Menu />
      <Rows />
      <ToastButtons />
    </View>
  );
}
