import { randomUUID } from 'node:crypto';

import { drawWidget } from './chatWidget';
import { Content, notFound, Refusal, route, type Call } from './routing';
import type { World } from './world/world';

/** What an investor has written to the support, with the answers. The chat service knows the investor by both ids. */
export type Conversation = {
  client_id: string;
  visitorId: string;
  /** Who the app says that the visitor is. */
  contact: Readonly<Record<string, unknown>>;
  messages: { msg_id: number; from: 'agent' | 'client'; text: string }[];
};

const SITE_ID = 390_001;

/** The paths that pages of other sites may ask, since the chat runs in a page of its own. */
export const isChatPath = (path: string) => /^\/(script|client|widget)\//.test(path);

/** The ids by which the client has named the visitor. */
const findConversation = ({ conversations }: World, headers: Record<string, string>) =>
  conversations.find(
    ({ client_id: client, visitorId }) =>
      client === headers['x-jv-client-id'] && visitorId === headers['x-visitor-id'],
  );

function conversationOf({ world, headers }: Call): Conversation {
  const conversation = findConversation(world, headers);
  if (!conversation) {
    throw new Refusal(401, { status: 'error', error: 'Unknown visitor' });
  }
  return conversation;
}

/** Adds a message to a conversation, as the investor or as the support. */
export function say({ messages }: Conversation, from: 'agent' | 'client', text: string) {
  messages.push({ msg_id: (messages.at(-1)?.msg_id ?? 1000) + 1, from, text });
}

function receive({ world, headers, body }: Call) {
  const { text, contact } = body as { text: string; contact: Conversation['contact'] };
  let conversation = findConversation(world, headers);
  if (!conversation) {
    conversation = { client_id: randomUUID(), visitorId: randomUUID(), contact, messages: [] };
    world.conversations.push(conversation);
  }
  say(conversation, 'client', text);
  const { client_id, visitorId } = conversation;
  return { client: { client_id, visitorId } };
}

const escape = (text: unknown) =>
  String(text).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const drawConversation = ({ visitorId, contact, messages }: Conversation) => `
  <h2>${escape(contact.name)}</h2>
  ${messages.map(({ from, text }) => `<p class="${from}">${escape(text)}</p>`).join('')}
  <form method="post" action="/agent/${visitorId}" enctype="multipart/form-data">
    <input name="text" aria-label="Ответ" required> <button>Ответить</button>
  </form>`;

/** Draws the page on which a tester answers as the support. */
const drawAgentPage = ({ conversations }: World) =>
  new Content(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="ru">
  <meta name="viewport" content="width=device-width">
  <title>Поддержка песочницы</title>
  <style>body { font: 18px/1.5 sans-serif; max-width: 30em; margin: 2em auto } .agent { color: #20836D }</style>
  <h1>Поддержка песочницы</h1>
  ${conversations.map(drawConversation).join('') || '<p>Никто не писал.</p>'}
</html>`,
  );

/** Stands in for the outside chat service, and for the people who answer there. */
export const supportChatRoutes = [
  route('GET', '/script/widget/config/{widgetId}', {}, ({ origin }) => ({
    site_id: SITE_ID,
    comet: { host: new URL(origin).host },
  })),
  route('GET', '/client/{siteId}/{widgetId}/messages', {}, (call) => ({
    result: { messages: conversationOf(call).messages },
  })),

  // The widget and what it asks for itself.
  route(
    'GET',
    '/widget/{widgetId}',
    {},
    ({ params, origin }) =>
      new Content(
        'text/javascript; charset=utf-8',
        drawWidget({ widgetId: params.widgetId, address: origin }),
      ),
  ),
  route('GET', '/widget/{widgetId}/messages', {}, (call) => ({
    messages: conversationOf(call).messages,
  })),
  route('POST', '/widget/{widgetId}/messages', {}, receive),

  route('GET', '/agent/', {}, ({ world }) => drawAgentPage(world)),
  route('POST', '/agent/{visitorId}', {}, ({ params, parts, world }) => {
    const conversation = world.conversations.find((one) => one.visitorId === params.visitorId);
    if (!conversation) {
      throw notFound();
    }
    say(conversation, 'agent', String(parts[0]?.content));
    return drawAgentPage(world);
  }),
];
