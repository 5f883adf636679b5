import { apiGetBadgeOverview, apiPostBadgeMarkAsSeen } from '#/api/app';

import { select, simpleApiHandler, simpleFormHandler, type Step } from '../framework';

export const PREFIX = 'badge';

/** What is new in the app, as the platform decides. */
export const badgesConfigurationHandler = simpleApiHandler(PREFIX, 'overview', apiGetBadgeOverview);

export const badgesMarkAsSeenFormHandler = simpleFormHandler(
  PREFIX,
  'mask_as_seen',
  ({ id }: { id: number }) => apiPostBadgeMarkAsSeen(id),
  {
    *onSuccess({ data }): Step {
      // A reset may have emptied it meanwhile: what has changed is no overview by itself.
      if (data && (yield* select(badgesConfigurationHandler.selector))) {
        yield* badgesConfigurationHandler.partialUpdateSaga(data);
      }
    },
    echo: true,
  },
);
