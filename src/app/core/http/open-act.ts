import type { Injector, Type } from '@angular/core';
import { StorageService } from '../store/storage-service';
import { CurrentStudent } from '../student/current-student';

/** Goes on with an act that a reload cut short, on whatever page; its code comes only then. */
export async function followOpenAct(
  injector: Injector,
  key: string,
  load: () => Promise<Type<{ follow(): unknown }>>,
): Promise<void> {
  const { remoteId } = injector.get(CurrentStudent);
  if (await injector.get(StorageService).get(`${remoteId}-${key}`))
    injector.get(await load()).follow();
}
