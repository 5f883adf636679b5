import { useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStore } from 'react-redux';

import type { AccountInfo } from '#/api/profileAccount';
import { Loaded, LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { log } from '#/log';
import { KeyboardAvoidingView } from '#/platform/keyboard';
import { tryToOpenLink } from '#/platform/openAddress';
import { WebView } from '#/platform/WebView';
import type { WebViewHandle } from '#/platform/webViewTypes';
import { settings } from '#/settings';
import { infoHandler } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  getJivoState,
  jivoStateHandler,
  jivoUnreadMessagesHandler,
  pickWidgetEntries,
  updateJivoState,
  type JivoWidgetState,
} from '#/state/jivo';
import { common, useThemeContext } from '#/theme';
import { uuid } from '#/utils/uuid';
import { receivePrivatePageMessage, toPageJson } from '#/utils/webBridge';

import { buildMarkupWithPersonData, describeClient } from './markup';

const TAG = 'JivoChatScreen';

/** The page has the address of the platform's site, because the chat service knows the widget by it. */
const PAGE_PATH = '/invest/v3/';

type PageProps = {
  account: AccountInfo;
  /** What the widget had stored when it was last open. */
  jivoState: JivoWidgetState;
  /** Gets what the widget has stored, every second. */
  onReport: (state: JivoWidgetState) => void;
};

function ChatPage({ account, jivoState, onReport }: PageProps) {
  const page = useRef<WebViewHandle>(null);
  const latest = useRef(jivoState);
  const isLoaded = useRef(false);
  const [isFailed, setFailed] = useState(false);
  const themeContext = useThemeContext();
  // Android reports another window size while the keyboard is open. Changed HTML would load the page again, and a
  // half-written message would be lost.
  const [description] = useState(describeClient);
  const html = useMemo(
    () => buildMarkupWithPersonData(account, themeContext, description),
    [account, themeContext, description],
  );

  if (isFailed) {
    return <LoadFailure onRetry={() => setFailed(false)} />;
  }
  return (
    <WebView
      ref={page}
      testID="Чат с поддержкой"
      html={html}
      baseUrl={settings.platformAddress + PAGE_PATH}
      onMessage={(text) =>
        receivePrivatePageMessage(text, TAG, {
          ready: () => {},
          jivo_state: (data) => {
            latest.current = pickWidgetEntries(data);
            onReport(latest.current);
          },
        })
      }
      onLoad={() => {
        isLoaded.current = true;
        page.current?.injectScript(`initialize(${toPageJson(latest.current)})`);
      }}
      onError={(error) => {
        log.error(`[${TAG}::WebView.error]`, error);
        setFailed(!isLoaded.current);
      }}
      onLink={(address) => /^(tel|mailto):/i.test(address) && void tryToOpenLink(address)}
      scrollEnabled={false}
      // Some Android phones crash while a screen with a fully opaque web view slides in.
      style={[common.d_flex__1, { opacity: 0.99 }]}
    />
  );
}

const options = {
  selectors: { account: infoHandler.selector, jivoState: getJivoState },
  dispatch: { updateJivoState, fetchUnreadMessages: jivoUnreadMessagesHandler.fetchUpdate },
  fetch: { account: infoHandler, jivoState: jivoStateHandler },
} satisfies ConnectOptions;

function JivoChat(props: BoundProps<typeof options>) {
  const { account, jivoState, load } = props;
  const { bottom } = useSafeAreaInsets();
  const { getState } = useStore<StoreState>();
  const [opening] = useState(uuid);
  return (
    <BlankPage white withoutScroll header={<PageHeader title="Поддержка" allowBackNavigation />}>
      <View style={[common.d_flex__1, { paddingBottom: bottom }]}>
        <KeyboardAvoidingView behavior="padding" automaticOffset style={common.d_flex__1}>
          <Loaded load={load}>
            {account && jivoState && (
              <ChatPage
                // Each account gets a page of its own, so that no investor sees the chat of another one.
                key={account.id}
                account={account}
                jivoState={jivoState}
                onReport={(state) => {
                  props.updateJivoState({ state, accountId: account.id, opening });
                  // The page reports every second. While the chat service hangs, the requests would pile up.
                  if (!jivoUnreadMessagesHandler.isFetching(getState())) {
                    props.fetchUnreadMessages();
                  }
                }}
              />
            )}
          </Loaded>
        </KeyboardAvoidingView>
      </View>
    </BlankPage>
  );
}

/** The chat with the support: the widget of an outside service, in a page that the app writes. */
export const JivoChatScreen = connectFunctionalComponent(JivoChat, options);
