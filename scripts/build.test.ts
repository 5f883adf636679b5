import { expoEnvironment } from './build';
import { run } from './processes';

it.each([
  { fault: 'a malformed', name: 'APP_ID', value: 'Not an id' },
  { fault: 'a missing', name: 'APP_ENVIRONMENT', value: undefined },
  { fault: 'an unencrypted', name: 'PLATFORM_ADDRESS', value: 'http://platform.example' },
])(
  'a build with $fault $name stops and says so in one sentence',
  async ({ name, value }) => {
    const build = run('expo', ['config'], { env: { ...expoEnvironment(), [name]: value } });
    await expect(build).rejects.toThrow(
      new RegExp(`^The setting ${name} [^\\n]+\\.\\nexpo ended with code 1\\.$`),
    );
  },
  30_000,
);
