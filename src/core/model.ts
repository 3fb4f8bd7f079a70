import { type AnnotationMapEntry, makeAutoObservable, observableRef } from 'mobx';

/**
 * Makes a model observable: fields by reference, getters computed, methods bound actions. Call it in the constructor
 * once every field is set. A model that changes a field in place says so: `makeModel(this, { ticks: observable })`.
 */
export function makeModel(model: object, exceptions: Record<string, AnnotationMapEntry> = {}): void {
  // Named one by one, or a field that holds a function would become an action that cannot be replaced.
  const fields = Object.fromEntries(Object.keys(model).map((name) => [name, observableRef]));
  makeAutoObservable(model, { ...fields, ...exceptions }, { autoBind: true });
}
