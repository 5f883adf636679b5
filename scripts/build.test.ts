import { expoEnvironment } from './build';
import { run } from './processes';

it.each([
  ['APP_ID', 'Not an id'],
  ['APP_ENVIRONMENT', undefined],
  ['PLATFORM_ADDRESS', 'http://platform.example'],
])(
  'a build stops with one sentence when %s is %s',
  async (name, value) => {
    const build = run('expo', ['config'], { env: { ...expoEnvironment(), [name]: value } });
    await expect(build).rejects.toThrow(
      new RegExp(`^The setting ${name} [^\\n]+\\.\\nexpo ended with code 1\\.$`),
    );
  },
  30_000,
);
