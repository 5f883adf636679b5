import { ok, readText, route } from '../routing';

export const deviceRoutes = [
  route('POST', '/invest/api/account/device/register', { private: true }, ({ body, world }) => {
    readText(body, 'device_uuid');
    // The whole body is kept, and registering again adds another entry.
    world.registeredDevices.push(body);
    return ok(null);
  }),
];
