/*
 * Tries out the platform modules one by one: the system name, dialogs, stored entries and a web
 * view. Each example is a small component that calls one module and prints the outcome in a Line
 * with a test id, so results can be read from the screen. The examples share no state, and the
 * section puts each under its own title.
 */
import { useRef, useState } from 'react';
import { TextInput, View } from 'react-native';

import { Header } from '#/components/pages/Header/Header';
import { showAlert } from '#/platform/alert';
import { os } from '#/platform/os';
import { deleteEntry, readEntry, writeEntry } from '#/platform/secureEntries';
import { WebView } from '#/platform/WebView';
import type { WebViewHandle } from '#/platform/webViewTypes';

import { Action, Line } from '../parts';
import { styleBuilder } from '../styles';

function System() {
  return <Line testID="system">{os()}</Line>;
}

/**
 * A local example component, not React Native's Alert.
 */
function Alert() {
  const styles = styleBuilder.use();
  const [answer, setAnswer] = useState<number>();
  // The answer is set only after the dialog's promise resolves, so the previous one stays visible
  // while the dialog is open. Since the text below uses `??`, an answer of 0 is printed as 0 and
  // not taken for a missing one.
  const ask = async () =>
    setAnswer(
      await showAlert({
        title: 'Удалить заявку?',
        message: 'Её нельзя будет вернуть.',
        buttons: [
          { text: 'Отмена', style: 'cancel' },
          { text: 'Удалить', style: 'destructive' },
        ],
      }),
    );
  return (
    <>
      <View style={styles.row}>
        <Action title="С кнопками" onPress={ask} />
        <Action
          title="Без кнопок"
          onPress={async () => setAnswer(await showAlert({ title: 'Заявка принята' }))}
        />
      </View>
      <Line testID="alert-answer">Ответ: {answer ?? 'нет'}</Line>
    </>
  );
}

const ENTRY = 'showcase';

/**
 * Writing and deleting do not touch the text shown below; it changes only when the entry is read
 * again.
 */
function Storage() {
  const styles = styleBuilder.use();
  const [text, setText] = useState('');
  // Three states: undefined before the first read, null when a read found nothing, and otherwise
  // the stored string. An empty string is shown as it is, because `??` replaces only null and
  // undefined.
  const [kept, setKept] = useState<string | null>();
  return (
    <>
      <TextInput
        style={styles.input}
        value={text}
        onChangeText={setText}
        accessibilityLabel="Секрет"
        multiline
      />
      <View style={styles.row}>
        <Action title="Записать" onPress={() => writeEntry(ENTRY, text)} />
        <Action title="Прочитать" onPress={async () => setKept(await readEntry(ENTRY))} />
        <Action title="Удалить" onPress={() => deleteEntry(ENTRY)} />
      </View>
      <Line testID="kept">{kept ?? (kept === null ? 'Ничего нет' : 'Ещё не прочитано')}</Line>
    </>
  );
}

/**
 * `hear` is declared at the top level of the script so that injected code can call it by name.
 * `heard` is the paragraph, which browsers expose as a global under its id. The last statement
 * reports that the script has run, before anything is sent to the page.
 */
const PAGE = `<!doctype html>
<meta charset="utf-8">
<meta name="color-scheme" content="light dark">
<body style="font: 16px system-ui">
<p id="heard">Страница слушает</p>
<a href="tel:+70000000000">Позвонить</a>
<script>
  function hear(text) {
    heard.textContent = text;
    ReactNativeWebView.postMessage('Страница услышала: ' + text);
  }
  ReactNativeWebView.postMessage('Страница готова');
</script>`;

/**
 * Messages travel both ways. The button injects a call to `hear`, the page posts a reply, and
 * onMessage puts it into the same state that onLink writes to, so the latest event wins.
 * JSON.stringify makes the text a quoted literal: a"b arrives as hear("a\"b"), where plain
 * insertion would break the script.
 */
function WebPage() {
  const styles = styleBuilder.use();
  // Null until the web view is mounted; the optional call then does nothing.
  const page = useRef<WebViewHandle>(null);
  const [text, setText] = useState('');
  const [heard, setHeard] = useState('');
  return (
    <>
      <WebView
        ref={page}
        html={PAGE}
        onMessage={setHeard}
        onLink={(address) => setHeard(`Ссылка: ${address}`)}
        style={styles.frame}
        testID="web-view"
      />
      <TextInput
        style={styles.input}
        value={text}
        onChangeText={setText}
        accessibilityLabel="Слова странице"
      />
      <Action
        title="Сказать странице"
        onPress={() => page.current?.injectScript(`hear(${JSON.stringify(text)})`)}
      />
      <Line testID="heard">{heard}</Line>
    </>
  );
}

/**
 * Titles double as React keys, so they must be unique.
 */
const EXAMPLES = [
  { title: 'Система', Example: System },
  { title: 'Системное окно', Example: Alert },
  { title: 'Защищённое хранилище', Example: Storage },
  { title: 'Веб-страница', Example: WebPage },
];

/** What iOS, Android and the browser each do in their own way. */
export function PlatformSection() {
  // The style call runs once per example. The list is constant, so the number and order of these
  // calls stay the same between renders; filtering it by a condition would break that.
  return EXAMPLES.map(({ title, Example }) => (
    <Header key={title} title={title}>
      <View style={styleBuilder.use().example}>
        <Example />
      </View>
    </Header>
  ));
}
