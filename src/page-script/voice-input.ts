import { fadeIn, fadeOut } from './fade';

/** A text of this length or more is handed over whole, but not shown. */
const tooLong = 200;
const milliseconds = { silence: 5000, pauseAfterResult: 1500, hint: 1300 };

let closeTimer: ReturnType<typeof setTimeout> | undefined;
let hintTimer: ReturnType<typeof setTimeout> | undefined;
/** The dots that stand for a long text are added only once. */
let hasDots = false;
/** On Apple's phones listening is stopped after a pause; the result that still comes then is the last. */
let isStopped = false;

const isApple = () => getOS() === 'IOS';
const element = (id: string) => document.getElementById(id);

export const onSpeechRecognition = async (
  endId: string,
  prefix: string,
  dialogId: string,
  hopUpId: string,
  target?: 'value',
): Promise<void> => {
  const shown = element(`${prefix}text`);
  const data = element(`${prefix}data`);
  const write = (text: string) => {
    if (!shown || !data) return;
    if (text.length < tooLong) shown.textContent = text;
    else if (!hasDots) {
      shown.textContent += '...';
      hasDots = true;
    }
    if (target === 'value') (data as HTMLInputElement).value = text;
    else data.textContent = text;
  };

  if (!(await isAllowed())) return;
  try {
    // Some phones answer wrongly, so only a question that fails is taken for a no.
    await device.speech.isRecognitionAvailable();
  } catch {
    alert('エラーが発生しました。');
    write('');
    return;
  }
  write('');
  if (isApple()) openDialog(dialogId, hopUpId);
  device.speech.startListening(
    { language: 'ja-JP', matches: 1, prompt: '', showPopup: true, showPartial: true },
    ([text = '']) => {
      write(text);
      if (isApple() && !isStopped) stopAfterPause(dialogId, text);
      else {
        clearTimeout(closeTimer);
        isStopped = false;
        // The page takes the text from the data element when this is clicked.
        if (endId !== 'none') element(endId)?.dispatchEvent(new Event('click', { bubbles: true }));
      }
    },
  );
};

export const dialogClose = (dialogId: string): void => {
  if (isApple()) fadeOut(element(dialogId));
  device.speech.stopListening();
  clearTimeout(closeTimer);
  clearTimeout(hintTimer);
};

const isAllowed = async (): Promise<boolean> => {
  try {
    await device.speech.requestPermission();
    return true;
  } catch {
    if (isApple() && confirm('音声入力をする場合は音声とマイクのアクセスを許可してください')) {
      device.permissions.openSettings();
    }
    return false;
  }
};

const openDialog = (dialogId: string, hopUpId: string): void => {
  isStopped = false;
  fadeIn(element(dialogId));
  clearTimeout(closeTimer);
  closeTimer = setTimeout(() => dialogClose(dialogId), milliseconds.silence);
  clearTimeout(hintTimer);
  fadeIn(element(hopUpId));
  hintTimer = setTimeout(() => fadeOut(element(hopUpId)), milliseconds.hint);
};

const stopAfterPause = (dialogId: string, text: string): void => {
  clearTimeout(closeTimer);
  closeTimer = setTimeout(() => {
    dialogClose(dialogId);
    isStopped = text !== '';
  }, milliseconds.pauseAfterResult);
};
