import { Button } from '#/components/buttons/Button/Button';
import { logout } from '#/state/auth';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

const options = { dispatch: { signOut: logout } } satisfies ConnectOptions;

const Logout = ({ signOut }: BoundProps<typeof options>) => (
  <Button type="secondary" text="Выход" onClick={() => signOut()} />
);

export const LogoutButton = connectFunctionalComponent(Logout, options);
