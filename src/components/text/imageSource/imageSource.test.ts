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
  ['completes a path', buildImageSource('/logo.png', STUB), { uri: `${HOST}/logo.png` }],
  [
    'keeps a whole address',
    buildImageSource('https://pictures.example/logo.png'),
    { uri: 'https://pictures.example/logo.png' },
  ],
  [
    'keeps a picture in a text',
    buildImageSource('data:image/png;base64,iV'),
    { uri: 'data:image/png;base64,iV' },
  ],
  [
    'passes on how to cache the picture',
    buildImageSource('/logo.png', STUB, 'force-cache'),
    { uri: `${HOST}/logo.png`, cache: 'force-cache' },
  ],
  ['falls back to another picture', buildImageSource('', STUB), STUB],
  ['gives no source without a picture', buildImageSource(null), undefined],
  [
    'loads a changing picture anew',
    buildImageSourceWithReload('/logo.png'),
    { uri: `${HOST}/logo.png`, cache: 'reload' },
  ],
  [
    'adds the access token to a private picture',
    buildImageSourceWithAccessToken('key', '/qr'),
    { uri: `${HOST}/qr?access_token=key`, cache: 'reload' },
  ],
  [
    'adds the access token to an address with a query',
    buildImageSourceWithAccessToken('key', '/qr?id=5'),
    { uri: `${HOST}/qr?id=5&access_token=key`, cache: 'reload' },
  ],
  [
    'adds no token while nobody is signed in',
    buildImageSourceWithAccessToken(null, '/qr'),
    { uri: `${HOST}/qr`, cache: 'reload' },
  ],
  [
    'gives no source without a private picture',
    buildImageSourceWithAccessToken('key', ''),
    undefined,
  ],
  [
    'sends the token to no other host',
    buildImageSourceWithAccessToken('key', 'https://pictures.example/qr'),
    { uri: 'https://pictures.example/qr', cache: 'reload' },
  ],
  ['finds no address of a picture in the app', getUri(STUB), undefined],
  [
    'finds the address of a source',
    getUri({ uri: 'https://pictures.example/qr' }),
    'https://pictures.example/qr',
  ],
])('%s', (_, source, expected) => {
  expect(source).toStrictEqual(expected);
});
