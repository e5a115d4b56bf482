/*
 * Carries the live talk over WebSockets. An HTTP upgrade is checked against the pairing, and an
 * accepted socket is kept in a shared map with its couple id and user id until it closes. Incoming
 * frames with a valid token go to the talk functions, which change the state and call back into
 * this class to reach the listening sockets.
 */
import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import { SocketAction, type TalkMessageType } from '../src/app/core/constants/talk';
import type { LocalServer } from './local-server';
import { membership } from './pairings';
import { useToken } from './services/tokens';
import type { TalkMessage, TalkRoom } from './state';
import { markRead, type Messenger, say, startTalk } from './talks';

const protocol = 'kvprotocol';
const maintenanceNotice = JSON.stringify({ status: 501 });

interface Frame {
  action: SocketAction;
  data: Record<string, string>;
}

/**
 * Gives undefined for text that is not JSON, for a literal null and for a frame without data, so
 * that a malformed message is ignored instead of throwing inside the event handler.
 */
const readFrame = (text: string): Frame | undefined => {
  try {
    const frame = JSON.parse(text) as Frame | null;
    return frame?.data ? frame : undefined;
  } catch {
    return undefined;
  }
};

interface Member {
  coupleId: string;
  uid: string;
}

/** The live side of the talk. A user may listen in several tabs. */
export class TalkSocket implements Messenger {
  /**
   * Keyed by socket, not by user, so that closing one tab leaves the user's other tabs listening.
   */
  private readonly listeners = new Map<WebSocket, Member>();
  private readonly acceptor = new WebSocketServer({
    noServer: true,
    // A browser refuses a socket whose answer selects none of the offered protocols.
    handleProtocols: () => protocol,
  });

  constructor(
    private readonly server: LocalServer,
    private readonly path: string,
  ) {}

  listenOn(http: Server): void {
    http.on('upgrade', (request: IncomingMessage, connection, head) => {
      // From here on nobody else listens, and a caller who hangs up early would end the server.
      connection.on('error', () => connection.destroy());
      // The sub-protocols are the only thing that tells who is calling.
      const [name, coupleId = '', uid = ''] = (request.headers['sec-websocket-protocol'] ?? '')
        .split(',')
        .map((each) => each.trim());
      // An offer of "kvprotocol, c1, u1" has by now become the name, couple c1 and user u1. Parts
      // left out are empty strings, which then have to pass the membership check like others.
      if (
        Date.now() < this.server.switches.awayUntil ||
        request.url !== this.path ||
        name !== protocol ||
        !membership(this.server.state, coupleId, uid)
      ) {
        // No handshake has taken place, so the refusal is written to the raw connection as plain
        // HTTP.
        connection.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n');
        return;
      }
      this.acceptor.handleUpgrade(request, connection, head, (socket) =>
        this.open(socket, { coupleId, uid }),
      );
    });
  }

  /**
   * Reaches the sender's own sockets too. Read marks travel the same way: the message is sent
   * again under its old id with read set.
   */
  send({ coupleId, propertyNo }: TalkRoom, message: TalkMessage): void {
    const frame = JSON.stringify({
      status: 200,
      data: {
        id: message.id,
        propertyNo,
        message: message.text,
        createDatetime: message.at,
        read: message.read,
        type: message.type,
        senderUid: message.sender,
      },
    });
    for (const [socket, member] of this.listeners) {
      if (member.coupleId === coupleId) socket.send(frame);
    }
  }

  isListening(coupleId: string, uid: string): boolean {
    return [...this.listeners.values()].some(
      (member) => member.coupleId === coupleId && member.uid === uid,
    );
  }

  /** Ends the talk for a while. The app closes its sockets itself when it understands the notice. */
  announceMaintenance(): void {
    this.listeners.forEach((_, socket) => this.dismiss(socket));
  }

  /**
   * The map is emptied at once because close events arrive later; until then a closing socket
   * would still count as listening.
   */
  drop(): void {
    this.listeners.forEach((_, socket) => socket.close());
    this.listeners.clear();
  }

  private open(socket: WebSocket, member: Member): void {
    this.listeners.set(socket, member);
    socket.on('close', () => this.listeners.delete(socket));
    socket.on('error', () => socket.terminate());
    socket.on('message', (text) => {
      const frame = readFrame(String(text));
      // A readable frame spends its token whatever its action, so each frame needs a new one.
      if (frame && useToken(this.server, frame.data['token'])) this.obey(frame, member);
    });
    // During maintenance a socket is still let in, since the notice can only be sent over an open
    // one.
    if (this.server.state.maintenance) this.dismiss(socket);
  }

  /**
   * The couple and the user come from the handshake; ids inside the frame's data are not
   * consulted.
   */
  private obey({ action, data }: Frame, { coupleId, uid }: Member): void {
    const { state } = this.server;
    const propertyNo = data['propertyNo'];
    switch (action) {
      case SocketAction.CREATE_ROOM:
        startTalk(state, this, coupleId, propertyNo, uid);
        break;
      case SocketAction.SEND_MESSAGE:
        say(
          state,
          this,
          coupleId,
          propertyNo,
          uid,
          data['type'] as TalkMessageType,
          data['message'],
        );
        break;
      case SocketAction.UPDATE_MESSAGE:
        markRead(state, this, coupleId, propertyNo, data['id']);
        break;
    }
  }

  /**
   * The delay gives the client a second to act on the notice before the server closes the socket.
   */
  private dismiss(socket: WebSocket): void {
    socket.send(maintenanceNotice);
    setTimeout(() => socket.close(), 1000);
  }
}
