import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useContext, useLayoutEffect, type ReactNode } from 'react';
import { Text } from 'react-native';

import { NativeModal } from '#/platform/NativeModal';
import { openSheet } from '#/platform/systemSheet';
import { KeeperContext } from '#/utils/KeeperContext';
import { onBothSystems } from '#test/onBothSystems';

import { NativeWindow, SharedWindowProvider, type WindowOpenState } from './NativeWindow';

const close = jest.fn();
const goBack = (text: string) => fireEvent(screen.getByText(text), 'requestClose');
const texts = () => screen.queryAllByText(/./).map(({ props }) => props.children as string);

/** A navigator's screen, which loses the focus when another screen is opened above it. */
function buildScreen() {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  return {
    navigation: navigation as never,
    setFocused(flag: boolean) {
      isFocused = flag;
      act(() => listeners.forEach((listener) => listener()));
    },
  };
}

/** A field that has its window keep its text, as forms do. `kept` names the fields whose text hasn't been dropped. */
function Field({ name }: { name: string }) {
  const keeper = useContext(KeeperContext);
  useLayoutEffect(
    () =>
      keeper?.keep(name, () => {
        kept.push(name);
        return () => kept.splice(kept.indexOf(name), 1);
      }),
    [keeper, name],
  );
  return <Text>{name}</Text>;
}
const kept: string[] = [];

type Props = { sheet?: WindowOpenState; popup?: WindowOpenState; other?: WindowOpenState };

function Windows({ sheet, popup, other }: Props) {
  return (
    <>
      <NativeWindow isOpen={sheet} animation="slide" onRequestClose={() => close('sheet')}>
        <Field name="sheet" />
        <NativeWindow isOpen={popup} animation="fade" onRequestClose={() => close('popup')}>
          <Field name="popup" />
        </NativeWindow>
      </NativeWindow>
      <NativeWindow isOpen={other} animation="slide">
        <Text>other</Text>
      </NativeWindow>
    </>
  );
}

beforeEach(() => close.mockClear());

onBothSystems((system) => {
  it('draws a window inside another one as its layer, which the back button closes first', () => {
    const { rerender } = render(<Windows sheet popup />);
    const visible = screen.UNSAFE_getAllByType(NativeModal).filter(({ props }) => props.visible);
    expect(visible).toHaveLength(1);
    goBack('popup');
    rerender(<Windows sheet />);
    expect(texts()).toEqual(['sheet']);
    goBack('sheet');
    expect(close.mock.calls).toEqual([['popup'], ['sheet']]);
  });

  it('shows two open windows on Android, and the last opened one on iOS', () => {
    const { rerender } = render(<Windows sheet />);
    rerender(<Windows sheet other />);
    expect(texts()).toEqual(system === 'ios' ? ['other'] : ['sheet', 'other']);
    rerender(<Windows sheet />);
    expect(texts()).toEqual(['sheet']);
  });

  it("makes way for the phone's own sheets on iOS, and keeps what was typed", async () => {
    render(<Windows sheet popup />);
    let endSheet = () => {};
    await act(async () => {
      void openSheet(() => new Promise<void>((resolve) => (endSheet = resolve)));
    });
    expect(texts()).toEqual(system === 'ios' ? [] : ['popup']);
    expect(kept).toEqual(['sheet', 'popup']);
    await act(async () => endSheet());
    expect(texts()).toEqual(['popup']);
    expect(kept).toEqual(['sheet', 'popup']);
  });

  it('hides a window together with its screen, and keeps typed text until the window is closed', () => {
    const { navigation, setFocused } = buildScreen();
    const app = (props: Props) => (
      <NavigationContext value={navigation}>
        <Windows {...props} />
      </NavigationContext>
    );
    const { rerender, unmount } = render(app({ sheet: true, popup: true }));
    setFocused(false);
    expect(texts()).toEqual([]);
    expect(kept).toEqual(['sheet', 'popup']);
    setFocused(true);
    expect(texts()).toContain('popup');
    expect(close).not.toHaveBeenCalled();

    rerender(app({ sheet: true, popup: false }));
    expect(kept).toEqual(['sheet']);
    rerender(app({ sheet: null }));
    expect(texts()).toEqual([]);
    expect(kept).toEqual(['sheet']);
    rerender(app({ sheet: false }));
    expect(kept).toEqual([]);
    rerender(app({ sheet: true }));
    unmount();
    expect(kept).toEqual([]);
  });

  it('drops the text of a field that is removed from an open window', () => {
    const sheet = (content: ReactNode) => (
      <NativeWindow isOpen animation="slide">
        {content}
      </NativeWindow>
    );
    const { rerender } = render(sheet(<Field name="tab" />));
    rerender(sheet(<Field key="other" name="tab" />));
    expect(kept).toEqual(['tab']);
    rerender(sheet(<Windows sheet />));
    expect(kept).toEqual(['sheet']);
    rerender(sheet(null));
    expect(kept).toEqual([]);
  });

  it('never brings back a window that was closed while another one covered it', () => {
    const app = (isHintOpen: boolean, isOtherOpen: boolean) => (
      <SharedWindowProvider>
        <NativeWindow isShared isOpen={isHintOpen} animation="fade">
          <Field name="hint" />
        </NativeWindow>
        <Windows other={isOtherOpen} />
      </SharedWindowProvider>
    );
    const { rerender } = render(app(true, false));
    rerender(app(true, true));
    rerender(app(false, true));
    expect(texts()).toEqual(['other']);
    rerender(app(false, false));
    expect(kept).toEqual([]);
  });

  it('shows only the last opened of several shared windows, and hides it together with its screen', () => {
    const { navigation, setFocused } = buildScreen();
    const app = (...hints: string[]) => (
      <SharedWindowProvider>
        <NavigationContext value={navigation}>
          {['first', 'second'].map((hint) => (
            <NativeWindow key={hint} isShared isOpen={hints.includes(hint)} animation="fade">
              <Text>{hint}</Text>
            </NativeWindow>
          ))}
        </NavigationContext>
      </SharedWindowProvider>
    );
    const { rerender } = render(app('second'));
    rerender(app('first', 'second'));
    expect(texts()).toEqual(['first']);
    rerender(app('second'));
    expect(texts()).toEqual(['second']);
    setFocused(false);
    expect(texts()).toEqual([]);
    setFocused(true);
    expect(texts()).toEqual(['second']);
  });
});
