import { AppType } from '../model/app-type';

interface FacadeEntry {
  /** The endpoint's file name is this name followed by "ApiFacade.php". */
  facade: string;
  siteCd: string;
}

const student: FacadeEntry = { facade: 'student', siteCd: '00630' };

/** How the remote side names the modes; whoever has chosen none yet talks to the Student facade. */
export const facadeConstant: {
  readonly facade: Readonly<Record<AppType, FacadeEntry>>;
  readonly talkVersion: string;
} = {
  facade: {
    [AppType.None]: student,
    [AppType.Common]: student,
    [AppType.Student]: student,
    [AppType.Society]: { facade: 'society', siteCd: '00632' },
    [AppType.Couple]: { facade: 'couple', siteCd: '00634' },
  },
  talkVersion: '1',
};
