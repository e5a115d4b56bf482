import { SpeechRecognition } from '@capacitor-community/speech-recognition';
import type { Speech, SpeechOptions } from '../speech';

interface Listening {
  heard(matches: string[]): void;
  last?: string[];
  /** Phones also stop by themselves, after a pause or a minute. */
  hasEnded?: boolean;
}

let current: Listening | undefined;

const pass = (listening: Listening, matches: string[] | undefined): void => {
  if (!matches?.length) return;
  listening.last = matches;
  listening.heard(matches);
};

const listen = async (options: SpeechOptions, listening: Listening): Promise<void> => {
  await SpeechRecognition.removeAllListeners();
  await SpeechRecognition.addListener('partialResults', ({ matches }) => pass(listening, matches));
  await SpeechRecognition.addListener('listeningState', ({ status }) => {
    listening.hasEnded = status === 'stopped';
  });
  // The user may have given up meanwhile.
  if (current !== listening) return;
  // Android's own dialog answers once, at its end; Apple's phones tell every result to the listener.
  const answer = await SpeechRecognition.start({
    language: options.language,
    maxResults: options.matches,
    prompt: options.prompt,
    popup: options.showPopup,
    partialResults: options.showPartial,
  });
  pass(listening, answer?.matches);
};

export const phoneSpeech: Speech = {
  async requestPermission() {
    const { speechRecognition } = await SpeechRecognition.requestPermissions();
    if (speechRecognition !== 'granted') throw new Error('Speech recognition was refused.');
  },
  isRecognitionAvailable: async () => (await SpeechRecognition.available()).available,
  startListening(options, heard) {
    current = { heard };
    // Silence and a closed dialog come as errors too.
    void listen(options, current).catch((error) => console.info('Listening ended.', error));
  },
  stopListening() {
    const listening = current;
    current = undefined;
    if (!listening) return;
    const { hasEnded, last, heard } = listening;
    if (!hasEnded) void SpeechRecognition.stop().catch(() => undefined);
    else if (last) setTimeout(heard, 0, last);
  },
};
