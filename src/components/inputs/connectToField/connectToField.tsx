import { memo, type ComponentType, type FunctionComponent } from 'react';

import { useField, type FieldOptions } from '#/state/framework/form/useField';
import { withWrapperDisplayName } from '#/utils/displayName';

/** What a control gets from the field that it is bound to. */
export type BoundFieldProps = ReturnType<typeof useField>;

/** Wraps a control so that the properties of its field override those that the caller has given. */
export function wrapToFieldComponent<Props extends object>(Control: ComponentType<Props>) {
  return function FieldControl({ field, own }: { field: BoundFieldProps; own: object }) {
    return <Control {...({ ...own, ...field } as unknown as Props)} />;
  };
}

/** Properties of a bound control: the name and options of its field, and whatever else the control takes. */
type FieldProps<Props> = FieldOptions & Omit<Props, keyof BoundFieldProps | keyof FieldOptions>;

function bind<Props extends object>(Control: ComponentType<Props>, wrapperName: string) {
  const FieldControl = wrapToFieldComponent(Control);

  function BoundField({
    name,
    format,
    parse,
    normalize,
    onChange,
    onFocus,
    onBlur,
    ...own
  }: FieldProps<Props>) {
    const field = useField({ name, format, parse, normalize, onChange, onFocus, onBlur });
    return <FieldControl field={field} own={own} />;
  }

  const Bound = memo(BoundField) as unknown as FunctionComponent<FieldProps<Props>>;
  return withWrapperDisplayName(Bound, wrapperName, Control);
}

/** Makes any control with a `value` and an `onChange` a field of the form around it. */
export const connectToField = <Props extends object>(Control: ComponentType<Props>) =>
  bind(Control, 'connectToField');

/** As `connectToField`, for a control that only shows the value of a field. */
export const connectToReadField = <Props extends object>(Control: ComponentType<Props>) =>
  bind(Control, 'connectToReadField');
