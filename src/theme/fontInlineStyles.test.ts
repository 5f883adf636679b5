import { act, renderHook } from '@testing-library/react-native';
import { Asset } from 'expo-asset';

import { useFontInlineStyles } from './fontInlineStyles';

it("gives a page the app's font in all its weights as soon as the files are on the phone", async () => {
  const file = new Asset({ name: 'face', type: 'ttf', uri: 'https://platform.example/face.ttf' });
  jest.spyOn(Asset, 'fromModule').mockReturnValue(file);
  let finish = (_files: Asset[]) => {};
  jest.spyOn(Asset, 'loadAsync').mockReturnValue(
    new Promise((resolve) => {
      finish = resolve;
    }),
  );

  const { result } = renderHook(useFontInlineStyles);
  expect(result.current).not.toContain('@font-face');
  expect(result.current).toContain('html, body, * { font-family: "SF Pro Display"; }');

  file.localUri = 'file:///face.ttf';
  await act(async () => finish([file]));
  const faces = result.current.matchAll(/url\("file:\/\/\/face.ttf"\).*font-weight: (\d)00/g);
  expect([...faces].map(([, weight]) => weight).join('')).toBe('976543');
});
