/** A notice about the user's own rooms, pairing, talk or inquiries. */
export interface PrivateInfo {
  infoId: string;
  /** One of the notice classes; it decides the icon. */
  infoClass: string;
  infoRead: boolean;
  /** Milliseconds. */
  date: number;
  infoContent: string;
}

/** A notice for all users. Its titles and texts are markup. */
export interface PublicInfo {
  infoId: string;
  infoRead: boolean;
  infoTitle: string;
  thumbnailUrl?: string;
  /** The first block carries the notice's date. */
  infoContents: InfoContent[];
}

export interface InfoContent {
  /** Seconds since 1970. */
  date?: number;
  figTitle?: string;
  imgUrl?: string;
  movieContent?: { url: string; poster: string };
  figCaption?: string;
  subContents?: { title: string; content: string }[];
  href?: {
    url: string;
    name: string;
    /** Opens in the phone's browser instead of the app's own. */
    launchBrowser: boolean;
  };
}

/** The answer to a request to mark notices as read. */
export interface ReadMarkReply {
  MAIN: { INFO_ID: string; ISSUCCESS: string }[];
}
