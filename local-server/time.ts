/** The remote side's form of a local date and time: YYYYMMDDHHmmss. */
export const compactTime = (milliseconds: number): string => {
  const date = new Date(milliseconds);
  return [
    date.getFullYear(),
    date.getMonth() + 1,
    date.getDate(),
    date.getHours(),
    date.getMinutes(),
    date.getSeconds(),
  ]
    .map((part) => String(part).padStart(2, '0'))
    .join('');
};

/** The same in Japan's time, in which talks are listed wherever this server runs. */
export const japaneseTime = (milliseconds: number): string =>
  new Date(milliseconds + 9 * 60 * 60 * 1000).toISOString().replace(/\D/g, '').slice(0, 14);

export const readCompactTime = (text: string): number => {
  const [year, month, day, hour, minute, second] = [0, 4, 6, 8, 10, 12].map((start, index) =>
    Number(text.slice(start, start + (index ? 2 : 4))),
  );
  return new Date(year, month - 1, day, hour, minute, second).getTime();
};

/** Now, as far as the talk knows it: its services speak of whole seconds only. */
export const currentSecond = (): number => Math.floor(Date.now() / 1000) * 1000;
