import { Pipe, PipeTransform } from '@angular/core';
import { colorFilter } from '@app/core/theme/color-filter';
import { RGBColor } from '@app/core/theme/style';

@Pipe({ name: 'svgObjectFilter' })
export class SvgObjectFilterPipe implements PipeTransform {
  transform(color: RGBColor | null): string | null {
    return color && colorFilter(color);
  }
}
