const day = new Intl.DateTimeFormat('ja-JP', { year: 'numeric', month: '2-digit', day: '2-digit' });

/** "2024/01/10": the sample world's dates move along with the calendar. */
export const dayFromNow = (days: number): string => {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return day.format(date);
};

export const builtIn = (yearsAgo: number): string => {
  const now = new Date();
  return `${now.getFullYear() - yearsAgo}年${now.getMonth() + 1}月`;
};
