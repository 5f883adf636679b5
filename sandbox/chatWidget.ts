/** What a widget knows of itself when it starts. */
type Start = { widgetId: string; address: string };

/** Runs in the page of the app's chat, and looks and behaves like the widget of the real chat service. */
function runWidget({ widgetId, address }: Start) {
  type Message = { msg_id: number; from: string; text: string };
  const entry = (name: string) => `jv_store_${widgetId}_${name}`;
  const read = (name: string) =>
    JSON.parse(localStorage.getItem(entry(name)) ?? '{}') as Record<string, string | number>;
  const write = (name: string, value: object) =>
    localStorage.setItem(entry(name), JSON.stringify(value));

  let contact: object | undefined;
  let color = '#20836D';
  let messages: Message[] = [];

  const style = document.head.appendChild(document.createElement('style'));
  style.textContent = `
    [class^="mobileContainer_"] { position: fixed; inset: 0; display: flex; flex-direction: column; background: #F3F4F5; color: #1E2021; font: 16px/1.4 Inter, sans-serif }
    [class^="header_"] { display: flex; justify-content: space-between; padding: 10px 12px; background: #FFF }
    [class^="messages_"] { flex: 1; overflow-y: auto; padding: 12px }
    [class^="message_"] { width: fit-content; max-width: 75%; margin: 0 0 8px; padding: 8px 12px; border-radius: 12px; background: #FFF; overflow-wrap: anywhere }
    [class^="message_"][data-from="client"] { margin-left: auto; background: var(--color); color: #FFF }
    [class^="form_"] { display: flex; gap: 8px; padding: 8px; background: #FFF }
    [class^="input_"] { flex: 1; min-width: 0; padding: 10px; border: 1px solid #A2A8AD; border-radius: 8px; font: inherit; resize: none }
    [class^="send_"] { width: 43px; height: 43px; border: 0; border-radius: 50%; background: var(--color); color: #FFF }
    .__jivoMobileButton { position: fixed; right: 16px; bottom: 16px }`;

  const add = <Name extends keyof HTMLElementTagNameMap>(
    parent: Element,
    name: Name,
    className: string,
    text = '',
  ) => {
    const element = parent.appendChild(document.createElement(name));
    element.className = className;
    element.textContent = text;
    return element;
  };

  /** Asks the service in the name of this visitor, whom it knows by the stored ids. */
  async function ask(body?: object): Promise<Record<string, unknown>> {
    const { client_id: client, visitorId: visitor } = read('client');
    const answer = await fetch(`${address}/widget/${widgetId}/messages`, {
      method: body ? 'POST' : 'GET',
      credentials: 'omit',
      headers: {
        'Content-Type': 'application/json',
        ...(client && { 'x-jv-client-id': String(client), 'x-visitor-id': String(visitor) }),
      },
      body: body && JSON.stringify(body),
    });
    return (await answer.json()) as Record<string, unknown>;
  }

  function draw() {
    const list = document.querySelector('[class^="messages_"]');
    if (list && list.childElementCount !== messages.length) {
      list.replaceChildren();
      messages.forEach(({ from, text }) => {
        add(list, 'p', 'message_sb', text).dataset.from = from;
      });
      list.scrollTop = list.scrollHeight;
      write('app', { lastMsgId: messages.at(-1)?.msg_id ?? 0 });
    }
  }

  async function refresh() {
    if (read('client').client_id) {
      ({ messages } = (await ask()) as { messages: Message[] });
      draw();
    }
  }

  async function send(text: string) {
    const { client } = await ask({ text, contact });
    write('client', client as object);
    await refresh();
  }

  function open() {
    if (document.querySelector('[class^="mobileContainer_"]')) {
      return;
    }
    const chat = add(document.body, 'section', 'mobileContainer_sb');
    chat.style.setProperty('--color', color);
    const header = add(chat, 'div', 'header_sb', 'Чат с поддержкой');
    const close = add(header, 'button', 'closeBox_sb', 'Закрыть');
    close.addEventListener('click', () => chat.remove());
    add(chat, 'div', 'messages_sb').setAttribute('role', 'log');
    const form = add(chat, 'div', 'form_sb');
    const input = add(form, 'textarea', 'input_sb');
    input.rows = 1;
    input.placeholder = 'Введите сообщение';
    input.setAttribute('aria-label', 'Сообщение');
    const button = add(form, 'button', 'send_sb', '➤');
    button.setAttribute('aria-label', 'Отправить');
    button.addEventListener('click', () => {
      const text = input.value.trim();
      input.value = '';
      if (text) {
        send(text).catch(() => (input.value ||= text));
      }
    });
    draw();
  }

  const api = {
    open,
    setContactInfo: (given: object) => (contact = given),
    setWidgetColor: (given: string) => {
      color = given;
      document
        .querySelector<HTMLElement>('[class^="mobileContainer_"]')
        ?.style.setProperty('--color', given);
    },
  };
  add(document.body, 'button', '__jivoMobileButton', 'Чат').addEventListener('click', open);
  Object.assign(window, { jivo_api: api });
  (window as unknown as { jivo_onLoadCallback(): void }).jivo_onLoadCallback();
  refresh().catch(() => {});
  setInterval(() => void refresh().catch(() => {}), 1000);
}

/** Writes the script that shows the chat in a page. */
export const drawWidget = (start: Start) =>
  // The compiler (tsx) adds calls of `__name` to functions.
  `globalThis.__name ??= (named) => named; (${runWidget.toString()})(${JSON.stringify(start)});`;
