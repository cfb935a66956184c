/**
 * Converts degrees into pixels of one map tile and draws lines and text there. The constructor
 * works out the tile's edges in degrees, which `isNear` uses to skip what lies far away. `path`
 * only adds to the current path, so callers begin one before and stroke or fill it after, while
 * `line` does all of this itself.
 */
export interface TilePosition {
  x: number;
  y: number;
  zoom: number;
}

export type Point = [latitude: number, longitude: number];

/** One tile of the map. Positions on it are given in degrees. */
export class Sheet {
  readonly zoom: number;
  readonly north: number;
  readonly south: number;
  readonly west: number;
  readonly east: number;
  private readonly world: number;

  constructor(
    readonly context: CanvasRenderingContext2D,
    private readonly tile: TilePosition,
  ) {
    this.zoom = tile.zoom;
    this.world = 256 * 2 ** tile.zoom;
    // Reverses the Mercator projection that `at` applies. At zoom 1, `y` = 1 gives the equator and
    // `y` = 0 about 85 degrees north.
    const latitude = (y: number) =>
      (Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / 2 ** tile.zoom))) * 180) / Math.PI;
    const longitude = (x: number) => (x / 2 ** tile.zoom) * 360 - 180;
    this.north = latitude(tile.y);
    this.south = latitude(tile.y + 1);
    this.west = longitude(tile.x);
    this.east = longitude(tile.x + 1);
  }

  /**
   * Counts from the tile's top left corner, so results below 0 or above 256 lie outside it. At
   * zoom 1, the point [0, 0] on tile 1/1 gives 0.5 * 512 - 256 = 0 both ways.
   */
  at([latitude, longitude]: Point): [x: number, y: number] {
    const radians = (latitude * Math.PI) / 180;
    const y = 0.5 - Math.asinh(Math.tan(radians)) / (2 * Math.PI);
    return [((longitude + 180) / 360) * this.world - this.tile.x * 256, y * this.world - this.tile.y * 256];
  }

  /** Tells whether a part of the tile is within so many degrees of the point. */
  isNear([latitude, longitude]: Point, degrees: number): boolean {
    return (
      latitude < this.north + degrees &&
      latitude > this.south - degrees &&
      longitude > this.west - degrees &&
      longitude < this.east + degrees
    );
  }

  path(points: Point[]): void {
    // Each call starts with `moveTo`, so several outlines can share one path without being joined.
    points.forEach((point, index) =>
      index ? this.context.lineTo(...this.at(point)) : this.context.moveTo(...this.at(point)),
    );
  }

  line(points: Point[], color: string, width: number): void {
    this.context.beginPath();
    this.path(points);
    this.stroke(color, width);
  }

  stroke(color: string, width: number): void {
    Object.assign(this.context, {
      strokeStyle: color,
      lineWidth: width,
      lineCap: 'round',
      lineJoin: 'round',
    });
    this.context.stroke();
  }

  write(
    text: string,
    point: Point,
    { font = '', color = '', halo = '', dx = 0, dy = 0, align = 'center' },
  ): void {
    const [x, y] = this.at(point);
    // The margins let a name that crosses an edge be drawn on both tiles. Without them it would be
    // cut off.
    if (x < -200 || x > 456 || y < -40 || y > 296) return;
    const { context } = this;
    Object.assign(context, { font, textAlign: align, textBaseline: 'middle' });
    Object.assign(context, { strokeStyle: halo, lineWidth: 4, lineJoin: 'round' });
    // The halo goes first, so that the letters cover its inner half.
    context.strokeText(text, x + dx, y + dy);
    context.fillStyle = color;
    context.fillText(text, x + dx, y + dy);
  }
}
