import { apiPostPortfolioCancelRestruct, type RestructRefusal } from '#/api/portfolio';
import { navigateBack, navigationRef } from '#/navigation/navigate';

import { addToastSuccess, modalFormHandler, put, type Step } from '../framework';
import { useSmsDialog } from '../sms';

import { PREFIX } from './prefix';

const confirmBySms = useSmsDialog('notifications-details-cancel-restruct');

/** Refuses the new terms of a loan, whose debt the platform then leaves to the investor. */
export const cancelRestructFormHandler = modalFormHandler(
  PREFIX,
  'notifications_details_cancel_restruct_form',
  undefined,
  {
    apiMethod: apiPostPortfolioCancelRestruct,
    onBeforeSubmit: (values: RestructRefusal) => confirmBySms(values),
    *onSuccess(): Step {
      // The investor may have left already, and is to stay where they are.
      if (navigationRef.current?.getCurrentRoute()?.name === 'cancel-restruct') {
        navigateBack();
      }
      yield* put(addToastSuccess('Отказ от реструктуризации успешно произведён'));
    },
    echo: true,
  },
);
