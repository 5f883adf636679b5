import {
  connectToReadField,
  type BoundFieldProps,
} from '#/components/inputs/connectToField/connectToField';

import { FormAlert } from '../FormAlert/FormAlert';

type Props = Pick<BoundFieldProps, 'error' | 'touched'>;

/** Says what is wrong with a field whose control doesn't do so itself, such as a switch or a row of choices. */
export const FieldAlert = connectToReadField(({ error, touched }: Props) => (
  <FormAlert error={touched ? error : undefined} />
));
