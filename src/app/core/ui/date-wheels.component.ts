import { AfterViewInit, Component, ElementRef, QueryList, ViewChildren, inject } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

interface Wheel {
  name: string;
  rows: (string | number)[];
  /** The row in the middle. */
  index: number;
}

const monthNames = Array.from({ length: 12 }, (_, month) =>
  new Date(2000, month).toLocaleString('en-US', { month: 'long' }),
);

/** The date picker's dialog, with a wheel for years, months and days each. It closes with the date. */
@Component({
  selector: 'app-date-wheels',
  templateUrl: './date-wheels.component.html',
  styleUrl: './date-wheels.component.scss',
})
export class DateWheelsComponent implements AfterViewInit {
  protected readonly modal = inject(NgbActiveModal);
  protected wheels: Wheel[] = [];
  private latest = new Date();

  @ViewChildren('element') private readonly elements!: QueryList<ElementRef<HTMLElement>>;

  show(date: Date, latest: Date): void {
    this.latest = latest;
    this.turnTo(date.getFullYear(), date.getMonth(), date.getDate());
  }

  ngAfterViewInit(): void {
    this.elements.forEach(({ nativeElement: element }, i) => {
      element.scrollTop = this.wheels[i].index * rowHeight(element);
    });
  }

  protected onScroll(wheel: Wheel, element: HTMLElement): void {
    const index = Math.round(element.scrollTop / rowHeight(element));
    // A finger can pull a wheel beyond its ends.
    if (index !== wheel.index && index in wheel.rows) {
      wheel.index = index;
      this.turnTo(...this.date);
    }
  }

  protected confirm(): void {
    this.modal.close(new Date(...this.date));
  }

  private get date(): [year: number, month: number, day: number] {
    const [years, months, days] = this.wheels;
    return [Number(years.rows[years.index]), months.index, days.index + 1];
  }

  /** A wheel that grew shorter than the date needs stops at its end. */
  private turnTo(year: number, month: number, day: number): void {
    const firstYear = new Date().getFullYear() - 100;
    const lastYear = this.latest.getFullYear();
    year = Math.min(year, lastYear);
    const lastMonth = this.notAfterLatest(new Date(year, 11)).getMonth();
    month = Math.min(month, lastMonth);
    const lastDay = this.notAfterLatest(new Date(year, month + 1, 0)).getDate();
    day = Math.min(day, lastDay);

    this.wheels = [
      { name: 'Year', rows: range(firstYear, lastYear), index: year - firstYear },
      { name: 'Month', rows: monthNames.slice(0, lastMonth + 1), index: month },
      { name: 'Day', rows: range(1, lastDay), index: day - 1 },
    ];
  }

  private notAfterLatest(date: Date): Date {
    return date < this.latest ? date : this.latest;
  }
}

function range(first: number, last: number): number[] {
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}

function rowHeight(wheel: HTMLElement): number {
  return wheel.firstElementChild!.clientHeight;
}
