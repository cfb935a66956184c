/*
 * Renders the nutrition card with different values and checks which rows appear and when the card
 * is hidden.
 */
import { TestBed } from '@angular/core/testing';
import { NutritionInfo } from '@app/records/nutrition-info';
import { MobileNutritionCardComponent } from './mobile-nutrition-card.component';

it('shows what is known as it is stored, ranges too', async () => {
  const fixture = TestBed.createComponent(MobileNutritionCardComponent);
  const nutritionInfo: NutritionInfo = { calories: '820-1340', totalFatGrams: 0, proteinGrams: 12 };
  fixture.componentRef.setInput('nutritionInfo', nutritionInfo);
  await fixture.whenStable();
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll('tr')];
  // The fat of 0 has no row, nor have the fields that weren't given. Label, value and unit follow
  // each other without a space in the text of a row.
  expect(rows.map(({ textContent }) => textContent!.trim())).toEqual(['Calories820-1340', 'Protein12g']);
});

it('takes no room if nothing is known', async () => {
  const fixture = TestBed.createComponent(MobileNutritionCardComponent);
  // A 0 counts as unknown, so no block is left.
  fixture.componentRef.setInput('nutritionInfo', { calories: 0 });
  await fixture.whenStable();
  expect(fixture.nativeElement.hidden).toBe(true);
});
