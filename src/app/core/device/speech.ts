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
  /**
   * Passes on every result, partial ones too; listening ends with an error or with `stopListening`,
   * after which the last result comes once more.
   */
  startListening(options: SpeechOptions, heard: (matches: string[]) => void): void;
  stopListening(): void;
}

/** What the browser's recogniser, which has no types yet, is used for here. */
interface Recognition {
  lang: string;
  interimResults: boolean;
  maxAlternatives: number;
  onresult: (event: { results: ArrayLike<ArrayLike<{ transcript: string }>> }) => void;
  onend: () => void;
  start(): void;
  stop(): void;
}

type SpeechWindow = { webkitSpeechRecognition?: new () => Recognition };

let listening: { stop(): void } | undefined;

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
    const recognition = new Recognition();
    let last: string[] | undefined;
    recognition.lang = language;
    recognition.interimResults = showPartial;
    recognition.maxAlternatives = matches;
    recognition.onresult = ({ results }) => {
      last = [Array.from(results, (result) => result[0].transcript).join('')];
      heard(last);
    };
    const current = { stop: () => recognition.stop() };
    listening = current;
    // A browser also ends by itself after a pause, and then has no last result left for the stop.
    recognition.onend = () => {
      if (last) current.stop = () => void setTimeout(heard, 0, last);
    };
    recognition.start();
  },
  stopListening() {
    listening?.stop();
    listening = undefined;
  },
};
