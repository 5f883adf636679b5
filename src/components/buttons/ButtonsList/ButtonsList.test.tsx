import { render, screen } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';

import { ButtonsList } from './ButtonsList';

/** A button whose text says how wide it would be. */
const TestButton = ({ block }: { block?: boolean }) => (
  <Text>{block ? 'share of the row' : 'whole width'}</Text>
);

const getWidths = () => screen.queryAllByText(/share|whole/).map(({ props }) => props.children);

it('lets buttons share a row, but gives a single button and those of a column the whole width', () => {
  const { rerender } = render(
    <ButtonsList>
      <TestButton />
      <TestButton block={false} />
    </ButtonsList>,
  );
  expect(getWidths()).toEqual(['share of the row', 'share of the row']);

  rerender(
    <ButtonsList vertical>
      <TestButton />
      <TestButton block />
    </ButtonsList>,
  );
  expect(getWidths()).toEqual(['whole width', 'whole width']);

  rerender(
    <ButtonsList>
      {false}
      <TestButton block />
      {null}
      {''}
    </ButtonsList>,
  );
  expect(getWidths()).toEqual(['whole width']);
});
