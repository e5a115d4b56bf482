export interface SpeechOptions {
  language: 'ja-JP';
  matches: 1;
  prompt: string;
  /** The phone's own dialog, where it has one. */
  showPopup: boolean;
  showPartial: boolean;
}

export interface Speech {
  /** Fails when the user refuses. */
  requestPermission(): Promise<void>;
  /** Fails when the phone can't even tell. */
  isRecognitionAvailable(): Promise<boolean>;
  /** Passes on every result, partial ones too; listening ends with an error or with `stopListening`. */
  startListening(options: SpeechOptions, heard: (matches: string[]) => void): void;
  stopListening(): void;
}

/** What the browser's recogniser, which has no types yet, is used for here. */
interface Recognition {
  lang: string;
  interimResults: boolean;
  maxAlternatives: number;
  onresult: (event: { results: ArrayLike<ArrayLike<{ transcript: string }>> }) => void;
  start(): void;
  stop(): void;
}

type SpeechWindow = { webkitSpeechRecognition?: new () => Recognition };

let listening: Recognition | undefined;

export const browserSpeech: Speech = {
  // The browser itself asks when listening starts.
  requestPermission: async () => undefined,
  async isRecognitionAvailable() {
    if (!(window as SpeechWindow).webkitSpeechRecognition) throw new Error('No speech recognition');
    return true;
  },
  startListening({ language, matches, showPartial }, heard) {
    const Recognition = (window as SpeechWindow).webkitSpeechRecognition;
    if (!Recognition) return;
    listening = new Recognition();
    listening.lang = language;
    listening.interimResults = showPartial;
    listening.maxAlternatives = matches;
    listening.onresult = ({ results }) =>
      heard([Array.from(results, (result) => result[0].transcript).join('')]);
    listening.start();
  },
  stopListening() {
    listening?.stop();
    listening = undefined;
  },
};
