import { createType } from './createType';
import { onEvery } from './listeners';
import { createUpdateAction } from './objectHandler';
import type { Step } from './types';

/** Makes an action that starts a task at every dispatch. The task finds the payload in the action under `key`. */
export function simpleSagaHandler<Payload = void, Key extends string = 'value'>(
  prefix: string,
  name: string,
  task: (action: { type: string } & { [Field in Key]: Payload }) => Step<unknown>,
  { key = 'value' as Key }: { key?: Key } = {},
) {
  const ACTION = createType(prefix, name);
  return {
    ACTION,
    action: createUpdateAction<Payload, Key>(ACTION, key),
    effects: [onEvery(ACTION, task)],
  };
}
