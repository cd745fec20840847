import { inject, Service } from '@angular/core';
import { CAMERA, type PictureSource } from '../../platform/camera/camera';
import { TraceMethods } from '../debug/trace-methods';

/** A picture from the camera or from the phone's own, for pages without a file field. None is so far. */
@TraceMethods('CameraService')
@Service()
export class CameraService {
  readonly #camera = inject(CAMERA);

  /** "data:image/jpeg;base64,…", or why there is none, such as "No Image Selected". */
  takePicture(): Promise<unknown> {
    return this.#ask('CAMERA');
  }
  getPicture(): Promise<unknown> {
    return this.#ask('PHOTOS');
  }

  #ask(source: PictureSource): Promise<unknown> {
    return this.#camera.picture(source).then(
      (data) => `data:image/jpeg;base64,${data}`,
      (failed: unknown) => failed,
    );
  }
}
