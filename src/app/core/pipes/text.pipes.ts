import { Pipe, PipeTransform } from '@angular/core';
import { toSlug } from '@app/core/utility/slug';
import {
  capitalize,
  formatPhone,
  iconClass,
  maskCardNumber,
  possessive,
  streetAddress,
  truncate,
} from '@app/core/utility/text';

@Pipe({ name: 'iconClass' })
export class IconClassPipe implements PipeTransform {
  readonly transform = iconClass;
}

@Pipe({ name: 'capitalize' })
export class CapitalizePipe implements PipeTransform {
  readonly transform = capitalize;
}

@Pipe({ name: 'creditcardtransform' })
export class CreditCardTransformPipe implements PipeTransform {
  readonly transform = maskCardNumber;
}

@Pipe({ name: 'phone' })
export class PhonePipe implements PipeTransform {
  readonly transform = formatPhone;
}

@Pipe({ name: 'possession' })
export class PossessionPipe implements PipeTransform {
  readonly transform = possessive;
}

@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  readonly transform = truncate;
}

@Pipe({ name: 'streetAddress' })
export class StreetAddressPipe implements PipeTransform {
  readonly transform = streetAddress;
}

@Pipe({ name: 'slug' })
export class SlugPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return toSlug(text ?? '');
  }
}

@Pipe({ name: 'isNan' })
export class IsNanPipe implements PipeTransform {
  transform(value: unknown): boolean {
    return isNaN(Number(value));
  }
}
