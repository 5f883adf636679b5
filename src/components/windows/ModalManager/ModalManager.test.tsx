import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { onBothSystems } from '#test/onBothSystems';

import { Modal } from '../Modal/Modal';

import { ModalManager, useModalManagerOpenState } from './ModalManager';
import { closeModal, openModal, type ModalStack } from './stack';

/** Opens "+A", or "+A5" on layer 5, and closes "-A". */
const play = (moves: string) =>
  moves.split(' ').reduce<ModalStack>((stack, [sign, id = '', zIndex = '0']) => {
    return sign === '+' ? openModal(stack, id, Number(zIndex)) : closeModal(stack, id);
  }, []);

it.each([
  ['+A +B +C', 'A-1 B0 C1'],
  ['+A +B +C -A -B +D', 'D0 C1'],
  ['+A +B +A', 'B0 A1'],
  ['+A +B +A5', 'B0 A1'],
  ['+A5 +B', 'B0 A-1'],
  ['+A -B -A', ''],
])('after %s the modals lie as %j', (moves, expected) => {
  expect(
    play(moves)
      .map(({ id, order }) => `${id}${order}`)
      .join(' '),
  ).toBe(expected);
});

function Managed({ id, isOpen, zIndex }: { id: string; isOpen?: boolean; zIndex?: number }) {
  const state = useModalManagerOpenState(id, isOpen, zIndex);
  return (
    <Modal isOpen={state}>
      <Text>{id}</Text>
    </Modal>
  );
}

const texts = () => screen.queryAllByText(/./).map(({ props }) => props.children as string);

onBothSystems((system) => {
  it('covers an open modal by a higher one, and brings it back when that one closes', () => {
    const app = (isCodeAsked: boolean, isPinAsked = true) => (
      <ModalManager>
        <Managed id="code" isOpen={isCodeAsked} zIndex={1000} />
        <Managed id="pin" isOpen={isPinAsked} zIndex={900} />
      </ModalManager>
    );
    const { rerender } = render(app(false));
    expect(texts()).toEqual(['pin']);
    rerender(app(true));
    expect(texts()).toEqual(system === 'ios' ? ['code'] : ['code', 'pin']);
    rerender(app(false));
    expect(texts()).toEqual(['pin']);
    rerender(app(true, false));
    expect(texts()).toEqual(['code']);
  });
});

it('lets every modal show where nobody manages them', () => {
  render(
    <>
      <Managed id="lower" isOpen />
      <Managed id="closed" />
    </>,
  );
  expect(texts()).toEqual(['lower']);
});
