import { Pipe, PipeTransform } from '@angular/core';
import { colorFilter } from './color-filter';
import { RGBColor } from './style';

@Pipe({ name: 'svgObjectFilter' })
export class SvgObjectFilterPipe implements PipeTransform {
  transform(color: RGBColor | null): string | null {
    return color && colorFilter(color);
  }
}
