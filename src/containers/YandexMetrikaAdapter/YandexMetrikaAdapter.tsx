import { useState } from 'react';

import { withSafeWrapper } from '../../components/withSafeWrapper/withSafeWrapper';
import { isAnalyticsEnabled } from '../../platform/buildKind';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
} from '../../state/framework';
import { networkState } from '../../state/network';
import { useOptionalTimeout } from '../../utils/useTimeout';

type PageModule = typeof import('./MetrikaPage');

/** The first screen is drawn and answers by then, and the page can't hold it up. Goals wait in their queue. */
const DELAY = 500;

const options = { selectors: { network: networkState.selector } } satisfies ConnectOptions;

function Adapter({ network }: BoundProps<typeof options>) {
  const [isDue, setDue] = useState(false);
  // A page that opened without a connection would take goals and never pass them on.
  useOptionalTimeout(() => setDue(true), DELAY, isAnalyticsEnabled() && network.hasInternet);
  if (!isDue) {
    return null;
  }
  const { MetrikaPage } = require('./MetrikaPage') as PageModule;
  return <MetrikaPage />;
}

/** Keeps the app in touch with the web analytics, in builds that tell them anything. */
export const YandexMetrikaAdapter = withSafeWrapper(connectFunctionalComponent(Adapter, options));
