import { part } from '../part';

export interface OnlineFormSettings {
  /** Of the form, at the service that keeps it. */
  address: string;
  /** For screen readers. */
  title: string;
  container: HTMLElement;
  width: string;
  height: string;
  /** Goes along with the answers. */
  hidden: Record<string, string>;
  /** The answers have been taken. */
  onSubmit: () => void;
}

/** Shows a form of another service inside a page. */
export interface OnlineForm {
  /** Gives a way to take it out again. */
  create(settings: OnlineFormSettings): () => void;
}

class FramedForm implements OnlineForm {
  create({ address, container, hidden, onSubmit, ...look }: OnlineFormSettings): () => void {
    const frame = document.createElement('iframe');
    // Behind the "#" no server writes it into its log.
    frame.src = `${address}#${new URLSearchParams(hidden)}`;
    frame.title = look.title;
    frame.style.cssText = 'display: block; border: 0';
    frame.style.width = look.width;
    frame.style.height = look.height;
    const { origin } = new URL(address, document.baseURI);
    const listen = (event: MessageEvent<{ type?: string } | null>) => {
      if (event.source !== frame.contentWindow || event.origin !== origin) return;
      if (event.data?.type === 'form-submit') onSubmit();
    };
    addEventListener('message', listen);
    container.append(frame);
    return () => {
      removeEventListener('message', listen);
      frame.remove();
    };
  }
}

export const ONLINE_FORM = part<OnlineForm>('online form', () => new FramedForm());
