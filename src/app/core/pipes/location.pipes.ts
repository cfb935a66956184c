import { Pipe, PipeTransform } from '@angular/core';
import { locationMarker, locationPicker, milesBetween, searchLocations } from '@app/core/utility/locations';

@Pipe({ name: 'search' })
export class SearchPipe implements PipeTransform {
  readonly transform = searchLocations;
}

@Pipe({ name: 'geoDistance' })
export class GeoDistancePipe implements PipeTransform {
  readonly transform = milesBetween;
}

@Pipe({ name: 'favoriteLocationPicker' })
export class FavoriteLocationPickerPipe implements PipeTransform {
  readonly transform = locationPicker;
}

@Pipe({ name: 'locationMarker' })
export class LocationMarkerPipe implements PipeTransform {
  readonly transform = locationMarker;
}
