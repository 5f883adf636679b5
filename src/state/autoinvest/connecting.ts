import type { AutoInvestStrategyType } from '#/api/app';
import { currentPlace } from '#/routing/navigate';
import type { OrNewer } from '#/utils/orNewer';

import { put, simpleSagaHandler, take } from '../framework';

import { autoInvestHandler, leaveStrategies } from './edit';
import { PREFIX } from './resources';

const { SUCCESS, FAILED, submit } = autoInvestHandler;

/**
 * Changes to the strategy that the welcome test recommends. The choice of strategies has just been opened to show how that
 * goes, and closes after a success. The form there is too young for that: it only knows of changes that began on its screen.
 */
export const connectStrategyHandler = simpleSagaHandler<OrNewer<AutoInvestStrategyType>>(
  PREFIX,
  'CONNECT_STRATEGY',
  function* connect({ value: strategy }) {
    const place = currentPlace();
    yield* put(submit({ action: 'set_strategy', strategy }));
    const { type } = yield* take((action) => action.type === SUCCESS || action.type === FAILED);
    if (type === SUCCESS && place === currentPlace()) {
      leaveStrategies();
    }
  },
);
