import { useEffect, useLayoutEffect, useRef, type CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';

import type { NativePickerProps } from './nativePickerTypes';
import { os } from './os';

/** The browser's stand-in for the phone's list of choices. */
export const NativePicker = (props: NativePickerProps) =>
  os() === 'ios' ? <Wheel {...props} /> : <Dropdown {...props} />;

const ROW = 36;
const HEIGHT = 216;
const MIDDLE = (HEIGHT - ROW) / 2;

const styles = {
  wheel: {
    height: HEIGHT,
    boxSizing: 'border-box',
    padding: `${MIDDLE}px 0`,
    overflowY: 'scroll',
    overscrollBehavior: 'contain',
    scrollSnapType: 'y mandatory',
    scrollbarWidth: 'none',
    maskImage: 'linear-gradient(transparent, black 40%, black 60%, transparent)',
    font: '20px system-ui',
    textAlign: 'center',
    cursor: 'default',
    userSelect: 'none',
  },
  row: {
    height: ROW,
    lineHeight: `${ROW}px`,
    scrollSnapAlign: 'center',
    overflow: 'hidden',
    textOverflow: 'ellipsis',
    whiteSpace: 'nowrap',
  },
  band: {
    position: 'absolute',
    top: MIDDLE,
    width: '100%',
    height: ROW,
    borderRadius: 8,
    background: 'currentColor',
    opacity: 0.08,
  },
  choice: {
    position: 'absolute',
    inset: 0,
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'flex-end',
    font: '16px system-ui',
  },
  sign: { width: 48, flexShrink: 0, textAlign: 'center', fontSize: 9 },
  select: { position: 'absolute', inset: 0, width: '100%', height: '100%', opacity: 0 },
} satisfies Record<string, CSSProperties>;

/** How long the wheel must stand still before the row in its middle counts as chosen, in milliseconds. */
const REST = 120;

function Wheel(props: NativePickerProps) {
  const { items, selectedValue, onChoose, style, itemStyle } = props;
  const wheel = useRef<HTMLDivElement>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const selected = Math.max(
    items.findIndex(({ value }) => value === selectedValue),
    0,
  );

  useLayoutEffect(() => {
    wheel.current?.scrollTo({ top: selected * ROW });
  }, [selected]);
  useEffect(() => () => clearTimeout(rest.current), []);

  function settle() {
    const shown = Math.round((wheel.current?.scrollTop ?? 0) / ROW);
    if (shown !== selected) {
      onChoose(shown);
    }
  }
  function turn() {
    clearTimeout(rest.current);
    rest.current = setTimeout(settle, REST);
  }

  const color = StyleSheet.flatten(itemStyle)?.color as string | undefined;
  return (
    <View style={style}>
      <div style={{ position: 'relative', color }}>
        <div style={styles.band} />
        <div
          ref={wheel}
          role="listbox"
          aria-label={props.accessibilityLabel ?? props.prompt}
          tabIndex={0}
          style={styles.wheel}
          onScroll={turn}
        >
          {items.map(({ key, label }, index) => (
            <div
              key={key}
              role="option"
              aria-selected={index === selected}
              style={styles.row}
              onClick={() => onChoose(index)}
            >
              {label}
            </div>
          ))}
        </div>
      </div>
    </View>
  );
}

function Dropdown(props: NativePickerProps) {
  const { items, selectedValue, onChoose, style, dropdownIconColor } = props;
  const { color, ...frame } = StyleSheet.flatten(style) ?? {};
  const selected = items.findIndex(({ value }) => value === selectedValue);
  return (
    <View style={frame}>
      <div style={{ ...styles.choice, color: color as string | undefined }}>
        {items[Math.max(selected, 0)]?.label}
        <span style={{ ...styles.sign, color: dropdownIconColor }}>▼</span>
      </div>
      <select
        aria-label={props.accessibilityLabel ?? props.prompt}
        style={styles.select}
        value={selected}
        onChange={({ target }) => onChoose(Number(target.value))}
      >
        {/* Without this option the first item would look chosen already, and choosing it would report nothing. */}
        {selected < 0 && <option value={-1} hidden />}
        {items.map(({ key, label }, index) => (
          <option key={key} value={index}>
            {label}
          </option>
        ))}
      </select>
    </View>
  );
}
