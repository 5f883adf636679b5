import { screen } from '@testing-library/react-native';

import { renderScreen } from '#test/renderScreen';
import { useSandbox } from '#test/testStore';

import { DocumentsScreen } from './DocumentsScreen';

const platform = useSandbox();

it('an investor without documents reads that there are none', async () => {
  platform.current.interfere('GET /invest/api/docs', { body: { status: 'OK', docs: [] } });
  await renderScreen({}, <DocumentsScreen />);
  expect(await screen.findByText('Нет данных')).toBeTruthy();
});
