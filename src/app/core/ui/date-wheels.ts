export interface Wheel {
  name: string;
  rows: (string | number)[];
  /** The row in the middle. */
  index: number;
}

type YearMonthDay = [year: number, month: number, day: number];

const monthNames = Array.from({ length: 12 }, (_, month) =>
  new Date(2000, month).toLocaleString('en-US', { month: 'long' }),
);

/**
 * Turns the wheels to the date, or as near to it as the latest day and the length of the month allow. Months
 * count from 0.
 */
export function wheelsAt([year, month, day]: YearMonthDay, latest: Date): Wheel[] {
  const notAfterLatest = (date: Date) => (date < latest ? date : latest);
  const firstYear = new Date().getFullYear() - 100;
  const lastYear = latest.getFullYear();
  year = Math.min(year, lastYear);
  const lastMonth = notAfterLatest(new Date(year, 11)).getMonth();
  month = Math.min(month, lastMonth);
  const lastDay = notAfterLatest(new Date(year, month + 1, 0)).getDate();
  day = Math.min(day, lastDay);

  return [
    { name: 'Year', rows: range(firstYear, lastYear), index: year - firstYear },
    { name: 'Month', rows: monthNames.slice(0, lastMonth + 1), index: month },
    { name: 'Day', rows: range(1, lastDay), index: day - 1 },
  ];
}

export function dateOn([years, months, days]: Wheel[]): YearMonthDay {
  return [Number(years.rows[years.index]), months.index, days.index + 1];
}

function range(first: number, last: number): number[] {
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}
