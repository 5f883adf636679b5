import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, ScrollView, StyleSheet, Text } from 'react-native';

import { onBothSystems } from '#test/onBothSystems';

import { BlankScreen } from './BlankScreen';

const heightOf = (height: number) => ({
  nativeEvent: { layout: { x: 0, y: 0, width: 320, height } },
});

const scrollView = () => screen.UNSAFE_getByType(ScrollView);
const page = () => StyleSheet.flatten(scrollView().props.children.props.style);

onBothSystems((system) => {
  it('fills the screen, but on iOS gives up most of its footer while the keyboard is open', () => {
    const { rerender } = render(<BlankScreen footer={<Text>Политика</Text>} />);
    fireEvent(scrollView(), 'layout', heightOf(500));
    fireEvent(screen.getByText('Политика'), 'layout', heightOf(80));
    expect(page()).toMatchObject({ flexGrow: 1 });

    act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 300 } }));
    expect(page()).toMatchObject(system === 'ios' ? { minHeight: 452 } : { flexGrow: 1 });
    rerender(<BlankScreen />);
    expect(page()).toMatchObject({ flexGrow: 1 });

    rerender(<BlankScreen footer={<Text>Политика</Text>} />);
    act(() => DeviceEventEmitter.emit('keyboardDidHide'));
    expect(page()).toMatchObject({ flexGrow: 1 });
  });
});
