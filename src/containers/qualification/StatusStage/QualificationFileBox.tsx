import { Pressable, View } from 'react-native';

import { fixedIcon, line, type IconComponent } from '#/components/icons/Icons/drawing';
import { connectToField } from '#/components/inputs/connectToField/connectToField';
import { keepUnits } from '#/components/text/Text/amounts';
import { Text } from '#/components/text/Text/Text';
import { pickDocument, type PickedDocument } from '#/platform/pickers';
import { disableAuthRevalidation } from '#/state/app';
import {
  addToastError,
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';
import { COLOR_GREY, COLOR_PRIMARY__THEMED, useThemeContext } from '#/theme';

import { usePicker } from '../picking/usePicker';

import { styleBuilder } from './styles';

const options = {
  dispatch: { disableAuthRevalidation, addToastError },
} satisfies ConnectOptions;

const UploadIcon = fixedIcon({
  grid: [20, 20],
  shapes: [
    line(
      'M10 13.5V3M5.75 7 10 2.75 14.25 7M3 12.5v3.25a1.5 1.5 0 0 0 1.5 1.5h11a1.5 1.5 0 0 0 1.5-1.5V12.5',
    ),
  ],
});

type Props = {
  icon: IconComponent;
  text: string;
  /** True if a document has been chosen. */
  active?: boolean;
  onChange?: (document: PickedDocument) => void;
} & BoundProps<typeof options>;

function FileBox({ icon: Icon, text, active = false, onChange, ...tools }: Props) {
  const styles = styleBuilder.use();
  const { choose } = useThemeContext();
  const pick = usePicker(tools);
  const color = active ? choose(COLOR_PRIMARY__THEMED) : COLOR_GREY;
  return (
    <Pressable
      style={({ pressed }) => [
        styles.box,
        active && styles.box__active,
        pressed && styles.box__pressed,
      ]}
      onPress={() =>
        void pick({
          open: pickDocument,
          use: (document) => onChange?.(document),
          failure: 'Can not pick the file',
        })
      }
      accessibilityRole="button"
      accessibilityLabel={active ? `${text}, документ выбран` : text}
    >
      <View style={[styles.tile, active && styles.tile__active]}>
        <Icon color={color} />
      </View>
      <Text style={styles.boxText}>{keepUnits(text)}</Text>
      <UploadIcon color={color} />
    </Pressable>
  );
}

/** A box for a document that proves the investor's status. */
export const QualificationFileBox = connectFunctionalComponent(FileBox, options);

type FieldBoxProps = Pick<Props, 'icon' | 'text' | 'onChange'> & { value?: unknown };

/** The same as a field of a form. It also shows a document that was chosen before the box was hidden for a while. */
export const QualificationFileBoxField = connectToField(({ value, ...box }: FieldBoxProps) => (
  <QualificationFileBox {...box} active={Boolean(value)} />
));
