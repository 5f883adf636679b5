import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { onBothSystems } from '#test/onBothSystems';

import { Modal } from '../Modal/Modal';

import { ModalManager, useModalManagerOpenState } from './ModalManager';
import { closeModal, openModal, type ModalStack } from './stack';

type Step = (stack: ModalStack) => ModalStack;

const open =
  (id: string, zIndex = 0): Step =>
  (stack) =>
    openModal(stack, id, zIndex);
const close =
  (id: string): Step =>
  (stack) =>
    closeModal(stack, id);

it.each<{ name: string; steps: Step[]; idsAndOrders: [string, number][] }>([
  {
    name: 'a new window lies on top',
    steps: [open('A'), open('B'), open('C')],
    idsAndOrders: [
      ['A', -1],
      ['B', 0],
      ['C', 1],
    ],
  },
  {
    name: 'a new window lies below one that was opened while more windows were open',
    steps: [open('A'), open('B'), open('C'), close('A'), close('B'), open('D')],
    idsAndOrders: [
      ['D', 0],
      ['C', 1],
    ],
  },
  {
    name: 'a window that is opened again moves to the top',
    steps: [open('A'), open('B'), open('A')],
    idsAndOrders: [
      ['B', 0],
      ['A', 1],
    ],
  },
  {
    name: 'a window can be opened again on a higher layer',
    steps: [open('A'), open('B'), open('A', 5)],
    idsAndOrders: [
      ['B', 0],
      ['A', 1],
    ],
  },
  {
    name: 'a new window lies below one of a higher layer',
    steps: [open('A', 5), open('B')],
    idsAndOrders: [
      ['B', 0],
      ['A', -1],
    ],
  },
  {
    name: 'closing removes a window, and ignores an unknown one',
    steps: [open('A'), close('B'), close('A')],
    idsAndOrders: [],
  },
])('$name', ({ steps, idsAndOrders }) => {
  const stack = steps.reduce<ModalStack>((before, step) => step(before), []);
  expect(stack.map(({ id, order }) => [id, order])).toEqual(idsAndOrders);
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
  it('a window on a higher layer covers an open one, which comes back when the higher one closes', () => {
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

it('shows every open window where there is no ModalManager', () => {
  render(
    <>
      <Managed id="lower" isOpen />
      <Managed id="closed" />
    </>,
  );
  expect(texts()).toEqual(['lower']);
});
