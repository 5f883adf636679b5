import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Modal } from '../Modal/Modal';
import { ModalManager } from '../ModalManager/ModalManager';

import { useCalm } from './useCalm';

function Place({ name }: { name: string }) {
  return <Text testID={name}>{useCalm() ? 'calm' : 'busy'}</Text>;
}

const draw = (isFirstOpen: boolean, isSecondOpen: boolean) => (
  <>
    <Place name="page" />
    <Modal isOpen={isFirstOpen}>
      <Place name="window" />
    </Modal>
    <Modal isOpen={isSecondOpen} />
  </>
);
const at = (name: string) => screen.getByTestId(name).props.children as string;
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

it('an open window is calm inside, while the page behind it only gets calm some time after the last one closes', () => {
  jest.useFakeTimers();
  const { rerender } = render(draw(false, false));
  expect(at('page')).toBe('calm');
  rerender(draw(true, false));
  expect([at('page'), at('window')]).toEqual(['busy', 'calm']);
  rerender(draw(false, false));
  pass(300);
  expect(at('page')).toBe('busy');
  rerender(draw(false, true));
  pass(1000);
  expect(at('page')).toBe('busy');
  rerender(draw(false, false));
  pass(600);
  expect(at('page')).toBe('calm');
});

it('a page is not calm while a shared window lies over it', () => {
  render(
    <ModalManager>
      <Place name="page" />
      <Modal isShared isOpen />
    </ModalManager>,
  );
  expect(at('page')).toBe('busy');
});
