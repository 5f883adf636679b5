import { render, screen } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';

import { ButtonsList } from './ButtonsList';

const Probe = ({ block }: { block?: boolean }) => <Text>{block ? 'share' : 'whole'}</Text>;

const drawn = () => screen.queryAllByText(/share|whole/).map(({ props }) => props.children);

it('lets buttons share a row, and gives a single one and those of a column its whole width', () => {
  const { rerender } = render(
    <ButtonsList>
      <Probe />
      <Probe block={false} />
    </ButtonsList>,
  );
  expect(drawn()).toEqual(['share', 'share']);

  rerender(
    <ButtonsList vertical>
      <Probe />
      <Probe block />
    </ButtonsList>,
  );
  expect(drawn()).toEqual(['whole', 'whole']);

  rerender(
    <ButtonsList>
      {false}
      <Probe block />
      {null}
      {''}
    </ButtonsList>,
  );
  expect(drawn()).toEqual(['whole']);
});
