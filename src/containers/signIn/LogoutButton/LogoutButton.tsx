import { Button } from '#/components/buttons/Button/Button';
import { logout } from '#/state/auth';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

const options = { dispatch: { logout } } satisfies ConnectOptions;

const Logout = ({ logout: leave }: BoundProps<typeof options>) => (
  <Button type="secondary" text="Выход" onClick={() => leave()} />
);

export const LogoutButton = connectFunctionalComponent(Logout, options);
