/*
 * Uploads run from the form to a sandbox server, which records what arrived. The setup swaps the
 * global `FormData` and `fetch`, so that the phones' code writes the body while Node sends it. It
 * then signs in and registers the token for the requests. The tests compare the server's records
 * with the files written to the cache, and check when a picked copy is deleted.
 */
import { File, Paths } from 'expo-file-system';

import { keepCopy } from '#/platform/pickedCopies';
import { settings } from '#/settings';
import { startSandbox, type Sandbox } from '#sandbox/server';

import { apiPostMultipart, apiUploadFiles } from './multipart';
import { registerTokenProvider } from './token';

type Written = { body: Uint8Array; overriddenHeaders: [string, string][] };

/**
 * Both are kept before `beforeAll` replaces them: the new `fetch` calls the old one, and
 * `afterAll` puts them back.
 */
const { fetch: send, FormData: NodeFormData } = globalThis;
let sandbox: Sandbox;

/** The forms are written by the phones' own code. Only their bytes are then sent by Node's `fetch`. */
beforeAll(async () => {
  const { default: PhoneFormData } = jest.requireActual('react-native/Libraries/Network/FormData');
  jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneFormData);
  const { normalizeBodyInitAsync } = jest.requireActual('expo/src/winter/fetch/RequestUtils');
  // `http.ts` tests bodies with `instanceof FormData` against the global, so the forms must be
  // made after this swap.
  globalThis.FormData = PhoneFormData;
  globalThis.fetch = async (address, init) => {
    const written: Written = await normalizeBodyInitAsync(init?.body);
    const headers = new Headers(init?.headers);
    // The headers that come with the written body are added to the request's own. `makeHeaders`
    // has removed any content type from a form, so the two don't clash.
    written.overriddenHeaders.forEach(([name, value]) => headers.append(name, value));
    return send(address, { ...init, headers, body: written.body as BodyInit });
  };

  sandbox = await startSandbox();
  settings.platformAddress = sandbox.address;
  const { access } = sandbox.world.signIn();
  registerTokenProvider(async () => access);
});
afterAll(async () => {
  Object.assign(globalThis, { fetch: send, FormData: NodeFormData });
  await sandbox.stop();
});

function photo(name: string, content: string) {
  const file = new File(Paths.cache, `${name}.tmp`);
  file.write(content);
  return { uri: file.uri, name, type: 'image/jpeg' };
}

it('uploads several files in their order', async () => {
  const answer = await apiUploadFiles('/upload', [
    { key: 'passport', file: photo('main.jpg', 'first page') },
    { key: 'passport', file: photo('address.jpg', 'second page') },
  ]);
  // Both parts share the key `passport`, so the answer lists two documents under it.
  expect(answer).toEqual({ status: 'OK', documents: { passport: [1, 2] } });
  expect(
    sandbox.world.accounts[0].documents.map(({ filename, type, content }) => [
      filename,
      type,
      String(content),
    ]),
  ).toEqual([
    ['main.jpg', 'image/jpeg', 'first page'],
    ['address.jpg', 'image/jpeg', 'second page'],
  ]);
});

it('sends the fields of a record beside a file', async () => {
  await apiPostMultipart('/upload', { comment: 'скан', page: 2, scan: photo('scan.jpg', 'x') });
  // The number 2 arrives as the text `2`, because fields that aren't files are turned into
  // strings.
  expect(JSON.parse(JSON.stringify(sandbox.requests.at(-1)!.body))).toEqual([
    { name: 'comment', content: 'скан' },
    { name: 'page', content: '2' },
    { name: 'scan', filename: 'scan.jpg', type: 'image/jpeg', size: 1 },
  ]);
});

it('fails for a missing file before anything is sent', async () => {
  // The count is taken first because earlier tests have already sent requests to the same sandbox.
  const before = sandbox.requests.length;
  const file = { uri: 'file:///mock/cache/gone.jpg', name: 'gone.jpg', type: 'image/jpeg' };
  await expect(apiUploadFiles('/upload', [{ key: 'scan', file }])).rejects.toThrow(/exist/);
  expect(sandbox.requests).toHaveLength(before);
});

it('a file that the investor has chosen stays in the cache until it is sent', async () => {
  const file = photo('passport.jpg', 'main page');
  const closeBox = keepCopy(file.uri);
  const sending = apiUploadFiles('/upload', [{ key: 'scan', file }]);
  // The chooser lets go while the upload is still under way. The file survives because `sendForm`
  // took its own hold before its first `await`, and it is gone once that hold is released too.
  closeBox();
  expect(await sending).toMatchObject({ status: 'OK' });
  expect(new File(file.uri).exists).toBe(false);
});
