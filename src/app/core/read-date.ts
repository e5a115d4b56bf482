const units = ['YYYY', 'MM', 'DD', 'HH', 'mm', 'ss'];
const firstOf = [1970, 1, 1, 0, 0, 0];

/**
 * Reads a date that the server writes as plain digits, in the phone's time zone. The pattern says
 * where each unit stands; those that it lacks start at their first. What can't be read is the beginning
 * of 1970, 0 milliseconds, which stands for no date.
 */
export function readDate(text: string, pattern = 'YYYYMMDDHHmmss'): Date {
  const [year, month, ...rest] = units.map((unit, index) => {
    const start = pattern.indexOf(unit);
    return start < 0 ? firstOf[index] : Number(text.slice(start, start + unit.length));
  });
  const date = new Date(year, month - 1, ...rest);
  return year && month && !Number.isNaN(date.getTime()) ? date : new Date(0);
}
