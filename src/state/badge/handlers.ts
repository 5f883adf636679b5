import { apiGetBadgeOverview, apiPostBadgeMarkAsSeen } from '#/api/app';

import { select, simpleApiHandler, simpleFormHandler, type Step } from '../framework';

export const PREFIX = 'badge';

/** The badges, by which the platform marks what is new in the app. Nobody misses them if they can't be loaded. */
export const badgesConfigurationHandler = simpleApiHandler(
  PREFIX,
  'overview',
  apiGetBadgeOverview,
  { errorHandler: { allowFeedback: false } },
);

export const badgesMarkAsSeenFormHandler = simpleFormHandler(
  PREFIX,
  'mask_as_seen',
  ({ id }: { id: number }) => apiPostBadgeMarkAsSeen(id),
  {
    *onSuccess({ data }): Step {
      // The answer holds only the changes. If the badges were cleared meanwhile, there is nothing to apply them to.
      if (data && (yield* select(badgesConfigurationHandler.selector))) {
        yield* badgesConfigurationHandler.partialUpdateSaga(data);
      }
    },
    isInBackground: true,
    echo: true,
  },
);
