import { settings } from '#/settings';
import type { OrNewer } from '#/utils/orNewer';

import { sendRequest } from './client/http';
import type { Shape } from './client/shape';

/*
 * Requests to the outside chat service. They carry no access token, since the service doesn't belong to the platform.
 */

/** Who asks for what. The service knows a visitor by both ids, and anybody who has them can read the conversation. */
export type JivoRequestParams = {
  widgetId?: string;
  siteId?: number;
  /** The host that serves the visitor's messages, without a scheme. */
  endpointNode?: string;
  clientId?: string;
  visitorId?: string;
};

/** Where the service keeps the conversations of the app's widget. */
export type JivoHostInfo = { site_id: number; comet?: { host?: string } };

export enum JivoUserType {
  Agent = 'agent',
  Client = 'client',
}

/** A later message has a greater `msg_id`. */
export type JivoMessage = { msg_id: number; from: OrNewer<JivoUserType> };

export type JivoMessages = { messages?: readonly JivoMessage[] };

/** The service gives the messages as its `result`, or in an envelope like the platform's. */
type MessagesAnswer = { result?: JivoMessages; data?: JivoMessages; status?: string };

/** Milliseconds that the service may take for an answer. */
const TIMEOUT = 120_000;

/** Returns the origin of a service node, which has the same scheme as the address that the build knows. */
const originOf = (node: string | undefined) =>
  node ? `${settings.jivoAddress.split('//')[0]}//${node}` : settings.jivoAddress;

async function jivoApiRequestAsync<Answer>(
  { endpointNode, clientId, visitorId }: JivoRequestParams,
  path: string,
  shape: Shape,
): Promise<Answer> {
  const answer = await sendRequest<Answer>({
    method: 'GET',
    address: originOf(endpointNode) + path,
    headers: {
      'Content-Type': 'application/json',
      'Access-Control-Allow-Origin': 'true',
      ...(clientId && { 'x-jv-client-id': clientId }),
      ...(visitorId && { 'x-visitor-id': visitorId }),
    },
    timeout: TIMEOUT,
    shape,
    // The service may repeat the visitor's ids in its errors.
    isConfidential: true,
  });
  if (answer === undefined) {
    throw new Error('The chat service gave an empty answer');
  }
  return answer;
}

export const getJivoHostInfo = (widgetId: string) =>
  jivoApiRequestAsync<JivoHostInfo>({}, `/script/widget/config/${widgetId}?v=1629910254`, {
    site_id: 0,
    'comet?': { 'host?': '' },
  });

const MESSAGES: Shape = { 'messages?': [{ msg_id: 0 }] };

export const getJivoMessages = (params: JivoRequestParams) =>
  jivoApiRequestAsync<MessagesAnswer>(
    params,
    `/client/${params.siteId}/${params.widgetId}/messages`,
    { 'result?': MESSAGES, 'data?': MESSAGES },
  );
