import {
  ApplicationRef,
  Binding,
  Component,
  DestroyRef,
  ElementRef,
  EnvironmentInjector,
  InjectionToken,
  Injector,
  InputSignalWithTransform,
  ModelSignal,
  OutputRef,
  Signal,
  Type,
  WritableSignal,
  createComponent,
  inject,
  inputBinding,
  isSignal,
  outputBinding,
  reflectComponentType,
  twoWayBinding,
} from '@angular/core';

/**
 * Inputs and outputs for the content of a dialog or sheet. A signal keeps its input up to date, and a model
 * also writes to it.
 */
export interface Bindings<T> {
  inputs?: {
    [K in keyof T as T[K] extends InputSignalWithTransform<infer _R, infer _W> ? K : never]?: InputValue<
      T[K]
    >;
  };
  on?: {
    [K in keyof T as T[K] extends OutputRef<infer _V> ? K : never]?: T[K] extends OutputRef<infer V>
      ? (value: V) => void
      : never;
  };
}

type InputValue<I> =
  I extends ModelSignal<infer V>
    ? V | WritableSignal<V>
    : I extends InputSignalWithTransform<infer _R, infer W>
      ? W | Signal<W>
      : never;

const OPENED = new InjectionToken<{ type: Type<unknown>; bindings: Bindings<unknown> }>('opened content');

/**
 * The dialog libraries can't set signal inputs or listen to outputs. They open this component instead, which
 * then shows the real content.
 */
@Component({ selector: 'app-opened-content', template: '' })
export class OpenedContentComponent {
  constructor() {
    const { type, bindings } = inject(OPENED);
    const content = createComponent(type, {
      hostElement: inject(ElementRef).nativeElement,
      elementInjector: inject(Injector),
      environmentInjector: inject(EnvironmentInjector),
      bindings: toBindings(type, bindings),
    });
    inject(ApplicationRef).attachView(content.hostView);
    inject(DestroyRef).onDestroy(() => content.destroy());
  }
}

/** Tells `OpenedContentComponent` which content to show. */
export function openedWith<T>(type: Type<T>, bindings: Bindings<T>, parent: Injector): Injector {
  return Injector.create({ providers: [{ provide: OPENED, useValue: { type, bindings } }], parent });
}

function toBindings(type: Type<unknown>, { inputs = {}, on = {} }: Bindings<unknown>): Binding[] {
  const outputs = reflectComponentType(type)!.outputs.map(({ templateName }) => templateName);
  return [
    ...Object.entries<unknown>(inputs).map(([name, value]) => {
      if (!isSignal(value)) return inputBinding(name, () => value);
      return outputs.includes(`${name}Change`)
        ? twoWayBinding(name, value as WritableSignal<unknown>)
        : inputBinding(name, value);
    }),
    ...Object.entries<(value: unknown) => void>(on).map(([name, hear]) => outputBinding(name, hear)),
  ];
}
