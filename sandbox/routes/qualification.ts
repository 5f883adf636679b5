import { route } from '../routing';

export const qualificationRoutes = [
  route('GET', '/invest/api/qualification', { private: true }, ({ account }) => ({
    status: 'OK',
    state: { stage: account.stage },
  })),
];
