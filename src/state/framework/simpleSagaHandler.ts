import { createType } from './createType';
import { onEvery } from './listeners';
import { createUpdateAction } from './objectHandler';
import type { Step } from './types';

/** An action whose every dispatch starts a task. */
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
