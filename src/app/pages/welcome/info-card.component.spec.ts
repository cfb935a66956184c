/*
 * Renders the info card for a made-up restaurant six hours behind UTC, and checks its hours, phone
 * link and unfolding. `showCard` varies nothing but the pickup hours.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Location, TimeFrame } from '@app/records/location';
import { InfoCardComponent } from './info-card.component';

async function showCard(pickupHours: TimeFrame[] | null) {
  const location = {
    name: 'Solmasa Mercado',
    isOpen: true,
    address: { address1: '1 Plaza', city: 'San Antonio', state: 'TX', zipCode: '78205' },
    phoneNumber: '210 555 0100',
    utcOffset: '-6',
    pickupHours,
  } as Location;
  // The card imports `RouterLink`, which needs a router even if no route is ever followed.
  TestBed.configureTestingModule({ providers: [provideRouter([])] });
  const card = TestBed.createComponent(InfoCardComponent, {
    bindings: [inputBinding('location', () => location)],
  });
  await card.whenStable();
  return card.nativeElement as HTMLElement;
}

it("tells today's hours on the restaurant's clock", async () => {
  // 11 PM at the restaurant is the next day in UTC.
  vi.useFakeTimers({ now: new Date('2026-05-05T05:00Z'), toFake: ['Date'] });
  // At offset -6, 15:00Z is 9:00 AM and 05:30Z on the next day is 11:30 PM, so each window lies
  // within one local day although it crosses midnight in UTC.
  const hours = (day: string, next: string) => ({
    start: new Date(`2026-05-${day}T15:00Z`),
    end: new Date(`2026-05-${next}T05:30Z`),
  });
  const card = await showCard([hours('04', '05'), hours('05', '06')]);
  // Only the card's first rendering needs the fixed date.
  vi.useRealTimers();
  expect(card.textContent).toContain('9:00 AM - 11:30 PM');
  expect(card.querySelector('.call')!.getAttribute('href')).toBe('tel:210555 0100');

  const button = card.querySelector('button')!;
  expect(button.getAttribute('aria-expanded')).toBe('false');
  button.click();
  await vi.waitFor(() => expect(button.getAttribute('aria-expanded')).toBe('true'));
});

it('says nothing of hours that it does not know', async () => {
  expect((await showCard(null)).textContent).not.toMatch(/[AP]M/);
});
