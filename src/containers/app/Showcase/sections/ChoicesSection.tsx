/*
 * Shows checkboxes, switches, pickers, date fields and selection cards, some live and some in
 * fixed states. The live ones are controlled: a group holds the value in its own state, passes it
 * down and takes the next one from the change handler. The groups share no state, so each can be
 * moved or changed alone. Values picked in the lists and the date event are written out below the
 * fields, to show what really reached the state.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { InputRow } from '#/components/blocks/InputRow/InputRow';
import { BlockSelectionButton } from '#/components/choices/BlockSelectionButton/BlockSelectionButton';
import { Checkbox } from '#/components/choices/Checkbox/Checkbox';
import { CheckboxInputComponent } from '#/components/choices/CheckboxInputComponent/CheckboxInputComponent';
import { ClickPicker } from '#/components/choices/ClickPicker/ClickPicker';
import { DatePicker } from '#/components/choices/DatePicker/DatePicker';
import { ModalPicker, type PickerValue } from '#/components/choices/ModalPicker/ModalPicker';
import { Switch, type SwitchProps } from '#/components/choices/Switch/Switch';
import { buildRange } from '#/utils/lists';

import { Line } from '../parts';
import { styleBuilder } from '../styles';

const styles = StyleSheet.create({
  parts: { gap: 24 },
  part: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 10 },
});

const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/**
 * The inner Row keeps the four states of a type together when the outer one wraps. None of the
 * boxes has a handler, so they stay as drawn.
 */
function Boxes() {
  return (
    <Row>
      {(['tick', 'square'] as const).map((type) => (
        <Row key={type}>
          <Checkbox type={type} />
          <Checkbox type={type} checked />
          <Checkbox type={type} disabled />
          <Checkbox type={type} checked disabled />
        </Row>
      ))}
    </Row>
  );
}

/**
 * "All" is an ordinary value in the same array as the ratings, and not a flag beside them, so it
 * must not coincide with a rating.
 */
const ALL = 'all';
const RATINGS = ['A', 'B', 'C'];

function CheckboxRows() {
  // Starts as the string 'true' and not as a boolean, hence the `unknown` type: the checkbox has
  // to make sense of such a value too.
  const [isAgreed, setAgreed] = useState<unknown>('true');
  const [ratings, setRatings] = useState([ALL]);
  // Four checkboxes work on one array: each gets the whole list with a `checkedValue` of its own,
  // and hands back the next list. The rule that ALL excludes the others is left to the component,
  // which learns of it from `exclusiveValues`; nothing here edits the list.
  const shared = { value: ratings, onChange: setRatings, exclusiveValues: [ALL] };
  return (
    <View>
      <CheckboxInputComponent
        value={isAgreed}
        onChange={setAgreed}
        label="Подтверждаю, что ознакомлен с правилами платформы и с декларацией о рисках, связанных с инвестированием"
      />
      <CheckboxInputComponent {...shared} checkedValue={ALL} label="Любой рейтинг" type="square" />
      {RATINGS.map((rating) => (
        <CheckboxInputComponent
          {...shared}
          key={rating}
          checkedValue={rating}
          label={`Рейтинг ${rating}`}
          type="square"
        />
      ))}
      <CheckboxInputComponent value disabled label="Выбрать все" />
      <CheckboxInputComponent noMargin value={false} disabled label="Недоступно" />
    </View>
  );
}

/**
 * A switch that is off leaves `value` out instead of setting it to false. The names of the props
 * become the key, so { value: false, disabled: true } would clash with the entry that is on and
 * disabled.
 */
const SWITCH_STATES: SwitchProps[] = [
  { disabled: true },
  { value: true, disabled: true },
  { loading: true },
  { value: true, loading: true },
  { value: true, disabled: true, loading: true },
];

/**
 * The second switch sets the loading state of the first, so loading can be turned on and off while
 * the first one is either on or off.
 */
function Switches() {
  const [isOn, setOn] = useState(false);
  const [isLoading, setLoading] = useState(false);
  return (
    <View style={styles.part}>
      <InputRow label="Автоинвестирование" useDelimiter>
        <Switch
          value={isOn}
          onChange={setOn}
          loading={isLoading}
          accessibilityLabel="Автоинвестирование"
        />
      </InputRow>
      <InputRow label="Настройки отправляются" useDelimiter>
        <Switch
          value={isLoading}
          onChange={setLoading}
          accessibilityLabel="Настройки отправляются"
        />
      </InputRow>
      <Row>
        {SWITCH_STATES.map((state) => {
          // For the last entry this gives "value disabled loading", used both as the key and as
          // the accessibility label.
          const name = Object.keys(state).join(' ');
          return <Switch key={name} {...state} accessibilityLabel={name} />;
        })}
      </Row>
    </View>
  );
}

const YEARS = buildRange(2018, 2026).map((year) => ({ label: String(year), value: year }));

/**
 * The label is in percent but the value is a fraction: 15 becomes "15 %" with the value 0.15.
 */
const SHARES = buildRange(1, 100).map((share) => ({ label: `${share} %`, value: share / 100 }));

/**
 * Here null is a value that can be chosen, meaning no limit. It is not the same as undefined, with
 * which the share picker starts while nothing is chosen.
 */
const LIMITS = [
  { label: 'Не больше десяти тысяч рублей в месяц в одну компанию', value: 10_000 },
  { label: 'Не ограничено', value: null },
];

/**
 * The last two pickers share `limit`, so a choice in one shows in the other, with and without the
 * arrow. The line below prints null as "null", but JSON.stringify returns undefined for undefined,
 * which becomes "-". At the start it reads "2024, -, 10000".
 */
function Pickers() {
  const [year, setYear] = useState<PickerValue>(2024);
  const [share, setShare] = useState<PickerValue>();
  const [limit, setLimit] = useState<PickerValue>(10_000);
  return (
    <View style={styles.part}>
      <InputRow label="Год" useDelimiter>
        <ModalPicker
          showArrow
          items={YEARS}
          selectedValue={year}
          onValueChange={setYear}
          accessibilityLabel="Год"
        />
      </InputRow>
      <InputRow label="Доля вывода" useDelimiter>
        <ModalPicker
          showArrow
          prompt="Доля регулярного вывода"
          items={SHARES}
          selectedValue={share}
          onValueChange={setShare}
        />
      </InputRow>
      <Row>
        <ModalPicker items={LIMITS} selectedValue={limit} onValueChange={setLimit} />
        <ModalPicker showArrow items={LIMITS} selectedValue={limit} onValueChange={setLimit} />
      </Row>
      <Line testID="picked">
        Выбрано: {[year, share, limit].map((value) => JSON.stringify(value) ?? '-').join(', ')}
      </Line>
    </View>
  );
}

const PERIODS = [
  { key: 'all', label: 'За все время', value: 'all' },
  { key: 'year', label: 'За год', value: 'year' },
];

/**
 * The picker is given the shared link style, so it looks like the other links of the showcase.
 */
function Period() {
  const [period, setPeriod] = useState<PickerValue>('all');
  return (
    <ClickPicker
      items={PERIODS}
      value={period}
      onChange={setPeriod}
      style={styleBuilder.use().link}
    />
  );
}

/**
 * Months count from 0 in this constructor, so the range runs from 10 May 2021 to 30 June 2026, in
 * local time.
 */
const PERIOD_LIMITS = { minDate: new Date(2021, 4, 10), maxDate: new Date(2026, 5, 30) };

function Dates() {
  // A leap day, a quarter of an hour past local midnight. In a time zone ahead of UTC by more than
  // that, the same moment is still 28 February in UTC, so a field that formatted it in UTC would
  // show the wrong day.
  const [from, setFrom] = useState(new Date(2024, 1, 29, 0, 15));
  const [to, setTo] = useState(new Date(2026, 5, 30));
  const [heard, setHeard] = useState('пока ничего');
  return (
    <View style={styles.part}>
      <Row>
        <DatePicker
          {...PERIOD_LIMITS}
          label="От:"
          value={from}
          onChange={(event, date) => {
            setFrom(date);
            // Only this field reports the type of its event; the other one ignores the event and
            // takes just the date.
            setHeard(event.type);
          }}
        />
        <DatePicker {...PERIOD_LIMITS} label="До:" value={to} onChange={(_, date) => setTo(date)} />
      </Row>
      <Line>Событие: {heard}</Line>
    </View>
  );
}

/**
 * The descriptions are HTML in two shapes: one wrapped in a paragraph with a link, the other bare
 * text followed directly by a list. `value` identifies the card and has to be unique, as it is
 * also the key.
 */
const STRATEGIES = [
  {
    value: 'conservative',
    title: 'Консервативная',
    description:
      '<p>Только займы с <b>высоким рейтингом</b>. Подробнее — <a href="/rules">в правилах</a>.</p>',
  },
  {
    value: 'balanced',
    title: 'Сбалансированная стратегия для тех, кто готов к умеренному риску',
    description:
      'Займы с разными рейтингами.<ul><li>до 5 % в одну компанию</li><li>от 15 % годовых</li></ul>',
  },
];

/**
 * A card hands its own `value` to `onChange`, so the setter can be passed as it is. The disabled
 * card gets the setter too: were its press let through, `strategy` would become "disabled" and
 * neither card above would stay selected.
 */
function Cards() {
  // Has to equal the `value` of one of the STRATEGIES; with any other string, no card starts out
  // selected.
  const [strategy, setStrategy] = useState('balanced');
  return (
    <View>
      {STRATEGIES.map((item) => (
        <BlockSelectionButton
          key={item.value}
          {...item}
          selected={item.value === strategy}
          onChange={setStrategy}
        />
      ))}
      <BlockSelectionButton title="Сохраняем выбор" value="loading" loading />
      <BlockSelectionButton title="Недоступна" value="disabled" disabled onChange={setStrategy} />
    </View>
  );
}

/**
 * Each group spaces its own content, while the gap of 24 here separates the groups, so they need
 * no outer margins.
 */
export const ChoicesSection = () => (
  <View style={styles.parts}>
    <Boxes />
    <CheckboxRows />
    <Switches />
    <Pickers />
    <Period />
    <Dates />
    <Cards />
  </View>
);
