import { settings } from '#/settings';

import {
  buildImageSource,
  buildImageSourceWithAccessToken,
  buildImageSourceWithReload,
  getUri,
} from './imageSource';

const HOST = settings.platformAddress;
const STUB = 12;

it.each([
  [buildImageSource('/logo.png', STUB), { uri: `${HOST}/logo.png` }],
  [
    buildImageSource('https://pictures.example/logo.png'),
    { uri: 'https://pictures.example/logo.png' },
  ],
  [
    buildImageSource('/logo.png', STUB, 'force-cache'),
    { uri: `${HOST}/logo.png`, cache: 'force-cache' },
  ],
  [buildImageSource('', STUB), STUB],
  [buildImageSource(null), undefined],
  [buildImageSourceWithReload('/logo.png'), { uri: `${HOST}/logo.png`, cache: 'reload' }],
  [
    buildImageSourceWithAccessToken('key', '/qr'),
    { uri: `${HOST}/qr?access_token=key`, cache: 'reload' },
  ],
  [buildImageSourceWithAccessToken(null, '/qr'), { uri: `${HOST}/qr`, cache: 'reload' }],
  [buildImageSourceWithAccessToken('key', ''), undefined],
  // The token is for nobody but the platform.
  [
    buildImageSourceWithAccessToken('key', 'https://pictures.example/qr'),
    { uri: 'https://pictures.example/qr', cache: 'reload' },
  ],
  [getUri(STUB), undefined],
  [getUri({ uri: 'https://pictures.example/qr' }), 'https://pictures.example/qr'],
])('gives the source %j', (source, expected) => {
  expect(source).toStrictEqual(expected);
});
