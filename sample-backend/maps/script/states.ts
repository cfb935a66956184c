import type { Point } from './sheet';
import outlines from './us-states.json';

interface State {
  name: string;
  center: Point;
  /** The distance from the centre to the farthest border, in degrees. */
  reach: number;
  outlines: Point[][];
}

/** Taken from the boundary files of the U.S. Census Bureau, which are in the public domain. */
export const states: State[] = Object.entries(outlines).map(([name, texts]) => {
  const lines = texts.map(decode);
  const [largest] = [...lines].sort((one, other) => other.length - one.length);
  const latitudes = largest.map(([latitude]) => latitude);
  const longitudes = largest.map(([, longitude]) => longitude);
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)];
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)];
  return {
    name,
    center: [(south + north) / 2, (west + east) / 2],
    reach: name === 'Alaska' || name === 'Hawaii' ? 60 : Math.max(north - south, east - west) / 2 + 1,
    outlines: lines,
  };
});

/** Google's encoded polylines, in hundredths of a degree. */
function decode(text: string): Point[] {
  const numbers: number[] = [];
  let value = 0;
  let shift = 0;
  for (const character of text) {
    const part = character.charCodeAt(0) - 63;
    value |= (part & 31) << shift;
    shift += 5;
    if (part < 32) {
      numbers.push(value & 1 ? ~(value >> 1) : value >> 1);
      value = shift = 0;
    }
  }
  let [latitude, longitude] = [0, 0];
  const points: Point[] = [];
  for (let index = 0; index < numbers.length; index += 2) {
    latitude += numbers[index];
    longitude += numbers[index + 1];
    points.push([latitude / 100, longitude / 100]);
  }
  return points;
}
