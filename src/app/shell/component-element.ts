import {
  ApplicationRef,
  ComponentRef,
  OutputRef,
  Type,
  createComponent,
  reflectComponentType,
} from '@angular/core';
import { loadPart } from '@app/core/network/load-part';
import { firstValueFrom } from 'rxjs';

/**
 * Makes a custom element that downloads its component once it is put into the document. The component's
 * inputs are properties and attributes of the element; its outputs are events. `@angular/elements` isn't
 * used, since it needs the component from the start, which made the first download 4.6 kB larger for eight
 * small ones.
 */
export function componentElement<T>(
  app: ApplicationRef,
  load: () => Promise<Type<T>>,
  inputs: (keyof T & string)[] = [],
): CustomElementConstructor {
  class ComponentElement extends HTMLElement {
    static readonly observedAttributes = inputs.map(toAttribute);

    readonly values = new Map<string, unknown>();
    private component: ComponentRef<T> | null = null;
    private markStarted!: () => void;
    readonly started = new Promise<void>((resolve) => (this.markStarted = resolve));

    /**
     * Properties that were set before the tag was defined hide the setters of the class, so they are set
     * again.
     */
    constructor() {
      super();
      const early = Object.entries(this).filter(([name]) => inputs.includes(name as keyof T & string));
      for (const [input, value] of early) {
        delete this[input as keyof this];
        this.set(input, value);
      }
    }

    async connectedCallback(): Promise<void> {
      const type = await firstValueFrom(loadPart(load));
      if (this.isConnected && !this.component) this.component = this.start(type);
    }

    /**
     * Moving an element also takes it out of the document for a moment, so this waits before it ends the
     * component.
     */
    disconnectedCallback(): void {
      setTimeout(() => {
        if (this.isConnected) return;
        this.component?.destroy();
        this.component = null;
      }, 10);
    }

    attributeChangedCallback(attribute: string, _previous: string | null, value: string | null): void {
      this.set(
        inputs.find((input) => toAttribute(input) === attribute)!,
        value,
      );
    }

    set(input: string, value: unknown): void {
      this.values.set(input, value);
      this.component?.setInput(input, value);
    }

    private start(type: Type<T>): ComponentRef<T> {
      const component = createComponent(type, { environmentInjector: app.injector, hostElement: this });
      this.values.forEach((value, input) => component.setInput(input, value));
      for (const { propName, templateName } of reflectComponentType(type)!.outputs) {
        (component.instance[propName as keyof T] as OutputRef<unknown>).subscribe((detail) =>
          this.dispatchEvent(new CustomEvent(templateName, { detail })),
        );
      }
      app.attachView(component.hostView);
      this.markStarted();
      return component;
    }
  }

  for (const input of inputs) {
    Object.defineProperty(ComponentElement.prototype, input, {
      get(this: ComponentElement) {
        return this.values.get(input);
      },
      set(this: ComponentElement, value: unknown) {
        this.set(input, value);
      },
    });
  }
  return ComponentElement;
}

/** Turns `displayMenu` into "display-menu". */
function toAttribute(input: string): string {
  return input.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);
}
