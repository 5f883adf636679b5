import { memo, useCallback, useMemo, type ComponentType, type FunctionComponent } from 'react';
import { shallowEqual, useSelector, useStore } from 'react-redux';

import { withWrapperDisplayName } from '#/utils/displayName';

import { declareForm } from '../form/formChecks';
import type { FormValues } from '../form/values';
import { withForm } from '../form/withForm';
import { mapSelectorsToProps } from '../store/registerDucks';
import type { StoreState } from '../store/types';

import type { BoundProps, ConnectOptions } from './options';
import { bindCreators, gatherSelectors, selectItemProgress } from './storeProps';
import { useLoads } from './useLoads';
import { useView, ViewContext } from './view';

type AnyComponent = ComponentType<object>;

/** Loads what the screen needs, and draws it anew only when one of its properties has changed. */
function withLoads(screen: AnyComponent, options: ConnectOptions): AnyComponent {
  // Without a comparison of its own, React 19.2 would leave a screen's `useEffectEvent` with its first properties for ever.
  const Screen = memo(screen, shallowEqual) as AnyComponent;
  return function Loads(props) {
    return <Screen {...useLoads(options, props as Record<string, unknown>)} />;
  };
}

function withForms(inner: AnyComponent, options: ConnectOptions): AnyComponent {
  const { form, formItem, rawForm, partialForm: isPartial = false } = options;
  if (rawForm) {
    declareForm(rawForm);
  }
  const itemOf = (props: object) => formItem?.(props as never);
  const isBusy = (state: StoreState, props: object) =>
    form?.formSubmitting(state, itemOf(props)) === true;
  const raw = rawForm ? withForm(inner, { config: rawForm, isPartial }) : inner;
  return form
    ? withForm(raw as AnyComponent, { config: form.form, isPartial, isBusy, itemOf })
    : raw;
}

/** What a bound screen takes from its parent: the properties that its options don't give, and initial values. */
type OwnProps<Props, Options extends ConnectOptions> = Omit<Props, keyof BoundProps<Options>> &
  (Options extends { form: object } | { rawForm: object }
    ? { initialValues?: FormValues | null }
    : object);

/**
 * Binds a screen to the store, so that it gets everything that its `options` name as properties. The type of these
 * properties is `BoundProps<typeof options>`.
 */
export function connectFunctionalComponent<Props extends object, Options extends ConnectOptions>(
  screen: ComponentType<Props>,
  options: Options,
): FunctionComponent<OwnProps<Props, Options>> {
  const mapState = mapSelectorsToProps(gatherSelectors(options));
  const Inner = withForms(withLoads(screen as AnyComponent, options), options);

  function Connected(own: object) {
    const store = useStore<StoreState>();
    const view = useView(options);
    // A new selector at each render would keep the state of that render, with all that the last investor had loaded.
    const select = useCallback(
      (state: StoreState) => ({
        ...mapState(view.see(state)),
        ...selectItemProgress(options, state, own),
      }),
      [own, view],
    );
    const selected = useSelector(select, shallowEqual);
    const dispatching = useMemo(() => bindCreators(options, store), [store]);
    return (
      <ViewContext value={view}>
        <Inner {...own} {...selected} {...dispatching} />
      </ViewContext>
    );
  }

  const Bound = memo(Connected) as unknown as FunctionComponent<OwnProps<Props, Options>>;
  return withWrapperDisplayName(Bound, 'connectFC', screen);
}
