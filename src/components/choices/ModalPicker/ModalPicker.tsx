import { useMemo, useState } from 'react';
import { Pressable, View } from 'react-native';

import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { fixedIcon, solid } from '#/components/icons/Icons/drawing';
import { Text } from '#/components/text/Text/Text';
import { Modal } from '#/components/windows/Modal/Modal';
import { os } from '#/platform/os';
import { COLOR_TITLE_ACTIVE__THEMED, useThemeContext } from '#/theme';
import { useDataRef } from '#/utils/useDataRef';

import { DefaultPicker, type DefaultPickerProps } from './DefaultPicker';
import { findItem, textFormOf, type PickerValue } from './pickerItems';
import { androidPicker, styleBuilder } from './styles';

export { DefaultPicker } from './DefaultPicker';
export type { PickerItem, PickerValue } from './pickerItems';

export type ModalPickerProps = Omit<
  DefaultPickerProps,
  'style' | 'dropdownIconColor' | 'onValueChange'
> & {
  /** Gets the chosen value as a text, or the `selectedValue` as it is if the wheel wasn't turned. */
  onValueChange?: (value: PickerValue) => unknown;
  showArrow?: boolean;
  testID?: string;
};

const ArrowIcon = fixedIcon({ grid: [7, 6], shapes: [solid('M0 0H7L3.5 6Z')] });

const SLOP = { top: 3, bottom: 3 };

/** A field that shows what is chosen, and opens the phone's own list of choices. */
export function ModalPicker(props: ModalPickerProps) {
  const { selectedValue } = props;
  const [given, setGiven] = useState(selectedValue);
  const [current, setCurrent] = useState(selectedValue);
  // `===` wouldn't do: a year read from an empty text is NaN, which never equals itself.
  if (!Object.is(given, selectedValue)) {
    setGiven(selectedValue);
    setCurrent(selectedValue);
  }
  const Field = os() === 'ios' ? WheelField : DialogField;
  return <Field {...props} current={current} setCurrent={setCurrent} />;
}

type FieldProps = ModalPickerProps & {
  /** The value that the field shows. */
  current: PickerValue;
  setCurrent: (value: PickerValue) => void;
};

const labelOf = ({ items, current }: FieldProps) => findItem(items, current)?.label || '-';

/** The field on iOS. It opens a sheet with a wheel, whose value only counts after a press on "Выбрать". */
function WheelField(props: FieldProps) {
  const { current, setCurrent, showArrow, testID, onValueChange, ...picker } = props;
  const { items, selectedValue, prompt, itemStyle, accessibilityLabel = prompt } = picker;
  const label = labelOf(props);
  const styles = styleBuilder.use();
  const color = useThemeContext().choose(COLOR_TITLE_ACTIVE__THEMED);
  const wheelItem = useMemo(() => [itemStyle, styles.wheelItem], [itemStyle, styles.wheelItem]);
  const [isOpen, setOpen] = useState(false);
  const isStillOpen = useDataRef(isOpen);

  function turn(value: PickerValue) {
    // A wheel may still turn while its sheet closes. The investor hasn't chosen the value at which it stops then.
    if (isStillOpen.current) {
      setCurrent(value);
    }
  }

  function leave() {
    setOpen(false);
    setCurrent(selectedValue);
  }

  function choose() {
    setOpen(false);
    // If no item has the current value, the wheel shows the first one, which is then what the investor chooses.
    const [first] = findItem(items, current) ? [] : items;
    onValueChange?.(first ? textFormOf(first.value) : current);
  }

  return (
    <>
      <Pressable
        style={styles.field}
        onPress={() => setOpen(true)}
        hitSlop={SLOP}
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel && `${accessibilityLabel}: ${label}`}
        testID={testID}
      >
        <Text style={styles.label} numberOfLines={1}>
          {label}
        </Text>
        {showArrow && (
          <View style={styles.arrow}>
            <ArrowIcon color={color} />
          </View>
        )}
      </Pressable>
      <Modal isOpen={isOpen} onClose={leave} accessibilityLabel={accessibilityLabel ?? 'Выбор'}>
        {Boolean(prompt) && (
          <Text style={styles.prompt} accessibilityRole="header">
            {prompt}
          </Text>
        )}
        <DefaultPicker
          {...picker}
          selectedValue={current}
          onValueChange={turn}
          style={styles.wheel}
          itemStyle={wheelItem}
        />
        <ButtonsList wide>
          <Button type="secondary" text="Закрыть" onClick={leave} />
          <Button text="Выбрать" onClick={choose} />
        </ButtonsList>
      </Modal>
    </>
  );
}

/** The field on Android. Its items get no colours of the app, because their dialog is in the phone's own theme. */
function DialogField(props: FieldProps) {
  const { current, setCurrent, showArrow, testID, onValueChange, ...picker } = props;
  const styles = styleBuilder.use();
  const color = useThemeContext().choose(COLOR_TITLE_ACTIVE__THEMED);

  function choose(value: PickerValue) {
    setCurrent(value);
    onValueChange?.(value);
  }

  return (
    <View style={styles.field} testID={testID}>
      <Text style={styles.label} numberOfLines={1}>
        {labelOf(props)}
      </Text>
      {showArrow && <View style={styles.arrow} />}
      <DefaultPicker
        {...picker}
        selectedValue={current}
        onValueChange={choose}
        style={showArrow ? androidPicker.sign : androidPicker.field}
        dropdownIconColor={color}
      />
    </View>
  );
}
