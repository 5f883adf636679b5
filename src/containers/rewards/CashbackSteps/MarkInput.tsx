import { Pressable, View } from 'react-native';

import { StarRegular, StarSolid } from '#/components/icons/Icons';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

type MarkItemProps = {
  value: number;
  selected: boolean;
  readonly?: boolean;
  onClick: (value: number) => void;
};

const MarkItem = ({ value, selected, readonly, onClick }: MarkItemProps) => (
  <Pressable
    onPress={() => onClick(value)}
    disabled={readonly}
    hitSlop={8}
    accessibilityRole="button"
    accessibilityLabel={`Оценка ${value} из 5`}
    aria-selected={selected}
  >
    {selected ? <StarSolid /> : <StarRegular />}
  </Pressable>
);

type MarkInputProps = {
  /** The number of filled stars. */
  mark: number;
  onChange: (value: number) => void;
  readonly?: boolean;
  topValueHint?: string;
  bottomValueHint?: string;
};

/** Five stars to choose from. */
export function MarkInput(props: MarkInputProps) {
  const { mark, onChange, readonly, topValueHint, bottomValueHint } = props;
  const styles = styleBuilder.use();
  return (
    <View>
      {Boolean(topValueHint) && <Text style={styles.text}>{topValueHint}</Text>}
      <View style={styles.stars}>
        {[1, 2, 3, 4, 5].map((value) => (
          <MarkItem
            key={value}
            value={value}
            selected={value <= mark}
            readonly={readonly}
            onClick={onChange}
          />
        ))}
      </View>
      {Boolean(bottomValueHint) && <Text style={styles.text}>{bottomValueHint}</Text>}
    </View>
  );
}
