import type { ExpoConfig } from 'expo/config';

import { expoEnvironment } from './build';
import { run } from './processes';

const UPDATES_ADDRESS = 'https://updates.example/manifest';

// Any file will do: only a build of the native projects reads it.
const UPDATES_CERTIFICATE = 'package.json';

it.each([
  ['off without a certificate', { UPDATES_ADDRESS }, { enabled: false }],
  [
    'checked with one',
    { UPDATES_ADDRESS, UPDATES_CERTIFICATE },
    { enabled: true, codeSigningCertificate: UPDATES_CERTIFICATE },
  ],
])(
  'script updates are %s',
  async (_, settings, expected) => {
    const env = { ...expoEnvironment(), ...settings };
    const { updates } = JSON.parse(await run('expo', ['config', '--json'], { env })) as ExpoConfig;
    expect(updates).toMatchObject(expected);
  },
  30_000,
);
