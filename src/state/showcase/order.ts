import { apiShowcaseOrder } from '#/api/showcase';
import { required, requireFloat, requireRange, requireTrue } from '#/utils/validators';

import { addToastSuccess, simpleFormHandler } from '../framework';

/** A form with every control that the app has. */
export const orderHandler = simpleFormHandler(
  'showcase',
  'order',
  {
    v2: {
      name: [required()],
      password: [required()],
      amount: [required(), requireFloat(), requireRange({ min: 1000 })],
      price: [required(), requireFloat(), requireRange({ min: 0.05, max: 1.8 })],
      bank: [required()],
      consent: [required(), requireTrue()],
    },
  },
  {
    apiMethod: apiShowcaseOrder,
    onSuccessActions: [addToastSuccess('Заявка принята')],
  },
  {
    initialValues: {
      phone: '8 (916) 000-00-17',
      count: 1,
      share: 1,
      year: 2027,
      period: 'year',
      date: '2027-01-15',
      rates: [0, 0],
      ratings: ['AAA+', 'C'],
      term: 3,
      strategy: 'balanced',
      markets: ['all'],
    },
  },
);
