import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** State that the parts of a product's page share while it is open. */
@Injectable()
export class ProductPageService {
  private readonly errorSubject = new BehaviorSubject<string | null>(null);
  private readonly loadingSubject = new BehaviorSubject<boolean | null>(null);

  readonly error$ = this.errorSubject.asObservable();
  readonly loading$ = this.loadingSubject.asObservable();
}
