/** What a talk message holds: a text, the address of a picture, or the server's announcement. */
export const TalkMessageType = { MESSAGE: '01', IMAGE_LINK: '02', ANNOUNCE: '03' } as const;
export type TalkMessageType = (typeof TalkMessageType)[keyof typeof TalkMessageType];

/** What a frame on the talk socket asks the server to do. */
export const SocketAction = {
  SEND_MESSAGE: 'SEND_MESSAGE',
  CREATE_ROOM: 'CREATE_ROOM',
  UPDATE_MESSAGE: 'UPDATE_MESSAGE',
} as const;
export type SocketAction = (typeof SocketAction)[keyof typeof SocketAction];
