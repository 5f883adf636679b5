import { setOs } from '../src/platform/os';
import type { Os } from '../src/platform/realOs';

/** Runs the same tests as iOS and as Android. */
export function onBothSystems(tests: (system: Os) => void) {
  describe.each<Os>(['ios', 'android'])('on %s', (system) => {
    beforeAll(() => setOs(system));
    afterAll(() => setOs(undefined));
    tests(system);
  });
}
