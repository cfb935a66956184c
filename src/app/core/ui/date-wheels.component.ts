import {
  AfterViewInit,
  Component,
  ElementRef,
  OnInit,
  inject,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { Wheel, dateOn, wheelsAt } from './date-wheels';

/**
 * The date picker's dialog, with a wheel each for years, months and days. It closes with the date.
 * `ion-datetime` isn't used, since it can't show the year first and adds 49 kB.
 */
@Component({
  selector: 'app-date-wheels',
  templateUrl: './date-wheels.component.html',
  styleUrl: './date-wheels.component.scss',
})
export class DateWheelsComponent implements OnInit, AfterViewInit {
  readonly date = input.required<Date>();
  /** The latest day that can be chosen. */
  readonly maxDate = input.required<Date>();

  protected readonly modal = inject(NgbActiveModal);
  protected readonly wheels = signal<Wheel[]>([]);

  private readonly elements = viewChildren<ElementRef<HTMLElement>>('element');

  ngOnInit(): void {
    const date = this.date();
    this.wheels.set(wheelsAt([date.getFullYear(), date.getMonth(), date.getDate()], this.maxDate()));
  }

  ngAfterViewInit(): void {
    this.elements().forEach(({ nativeElement: element }, i) => {
      element.scrollTop = this.wheels()[i].index * rowHeight(element);
    });
  }

  protected onScroll(wheel: Wheel, element: HTMLElement): void {
    const index = Math.round(element.scrollTop / rowHeight(element));
    // A finger can pull a wheel beyond its ends.
    if (index !== wheel.index && index in wheel.rows) {
      wheel.index = index;
      this.wheels.set(wheelsAt(dateOn(this.wheels()), this.maxDate()));
    }
  }

  protected confirm(): void {
    this.modal.close(new Date(...dateOn(this.wheels())));
  }
}

function rowHeight(wheel: HTMLElement): number {
  return wheel.firstElementChild!.clientHeight;
}
