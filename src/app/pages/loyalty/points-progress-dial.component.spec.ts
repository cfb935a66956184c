/*
 * Checks the dial through its rendered SVG: the label, the length of the gap in the ring, and
 * whether the arc element is new. The points are a bound signal against a fixed threshold of 100,
 * so each step changes only them.
 */
import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PointsProgressDialComponent } from './points-progress-dial.component';

it('fills the whole way to the share of the points, and again when they change', async () => {
  const points = signal(50);
  const dial = TestBed.createComponent(PointsProgressDialComponent, {
    bindings: [inputBinding('points', points), inputBinding('pointsThreshold', () => 100)],
  });
  const show = async (count: number) => {
    points.set(count);
    await dial.whenStable();
    const arc = dial.nativeElement.querySelector('.arc') as SVGElement | null;
    const label = dial.nativeElement.querySelector('svg').getAttribute('aria-label');
    return { arc, label, gap: arc && parseFloat(arc.style.strokeDashoffset) };
  };
  const half = await show(50);
  // Half of the circumference stays open: 2 × π × 45 is about 282.74, and half of that is 141.37.
  expect(half).toMatchObject({ label: 'Progress: 50%', gap: expect.closeTo(141.37, 1) });
  const full = await show(250);
  expect(full).toMatchObject({ label: 'Progress: 100%', gap: 0 });
  // A new element starts its animation from an empty ring.
  expect(full.arc).not.toBe(half.arc);
  // At zero the arc is left out altogether, not drawn with length zero.
  expect(await show(0)).toMatchObject({ label: 'Progress: 0%', arc: null });
});
