/**
 * Keeps a fixed position and hands it out through functions bound to it.
 */
export class LatLng {
  constructor(
    private readonly latitude: number,
    private readonly longitude: number,
  ) {}

  readonly lat = () => this.latitude;
  readonly lng = () => this.longitude;
  readonly toJSON = () => ({ lat: this.latitude, lng: this.longitude });
}
