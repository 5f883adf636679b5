import { ok, Refusal, route } from '../routing';

export const deviceRoutes = [
  route('POST', '/invest/api/account/device/register', { private: true }, ({ body, world }) => {
    if (typeof body.device_uuid !== 'string' || !body.device_uuid) {
      throw new Refusal(400, { device_uuid: ['Обязательное поле.'] });
    }
    world.registeredDevices.push(body);
    return ok(null);
  }),
];
