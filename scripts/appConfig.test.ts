import { X509Certificate } from 'node:crypto';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { rootCertificates } from 'node:tls';

import type { ExpoConfig } from 'expo/config';

import { expoEnvironment } from './build';
import { ROOT, run } from './processes';

const UPDATES_ADDRESS = 'https://updates.example/manifest';

const folder = mkdtempSync(join(tmpdir(), 'certificates-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** Writes a file with this text, and returns the setting that names it. */
function certificateFile(name: string, text: string) {
  writeFileSync(join(folder, name), text);
  return { UPDATES_CERTIFICATE: relative(ROOT, join(folder, name)) };
}

const isRsa = (text: string) => new X509Certificate(text).publicKey.asymmetricKeyType === 'rsa';
// Any RSA certificate will do, because the build doesn't check what it was issued for.
const certificate = rootCertificates.find(isRsa) ?? '';
const good = certificateFile('good.pem', certificate);
const leaking = certificateFile('leaking.pem', `${certificate}\n-----BEGIN PRIVATE KEY-----\n`);

async function readUpdates(settings: object) {
  const env = { ...expoEnvironment(), UPDATES_ADDRESS, ...settings };
  return (JSON.parse(await run('expo', ['config', '--json'], { env })) as ExpoConfig).updates;
}

it.each([
  ['off without a certificate', {}, { enabled: false }],
  ['checked with one', good, { enabled: true, codeSigningCertificate: good.UPDATES_CERTIFICATE }],
])(
  'script updates are %s',
  async (_, settings, expected) => {
    expect(await readUpdates(settings)).toMatchObject(expected);
  },
  30_000,
);

it.each([
  ['without a certificate', { UPDATES_CERTIFICATE: 'package.json' }],
  ['with a private key', leaking],
])(
  'no file %s goes into the app',
  async (_, settings) => {
    await expect(readUpdates(settings)).rejects.toThrow('UPDATES_CERTIFICATE must name');
  },
  30_000,
);

it('no release is built that would still talk to the sandbox', async () => {
  const release = readUpdates({ APP_ENVIRONMENT: 'production' });
  await expect(release).rejects.toThrow(/plain HTTP.*PLATFORM_ADDRESS.*JIVO_ADDRESS/);
}, 30_000);
