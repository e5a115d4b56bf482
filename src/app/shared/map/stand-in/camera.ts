import type { WorldPoint } from '../mercator';

export interface Pixel {
  x: number;
  y: number;
}

export const minZoom = 3;
export const maxZoom = 21;

/**
 * What the map's window shows. Panes are the layers that hold HTML and shapes: their content keeps
 * its place while the map pans, and only the panes as a whole are shifted.
 */
export class Camera {
  centre: WorldPoint = { x: 0, y: 0 };
  /** Whole, except while two fingers pinch. */
  zoom = minZoom;
  width = 0;
  height = 0;
  /** The place at which the panes' pixels start to count. */
  private paneOrigin: WorldPoint = this.centre;

  get scale(): number {
    return 2 ** this.zoom;
  }

  toWindow({ x, y }: WorldPoint): Pixel {
    return {
      x: (x - this.centre.x) * this.scale + this.width / 2,
      y: (y - this.centre.y) * this.scale + this.height / 2,
    };
  }

  fromWindow({ x, y }: Pixel): WorldPoint {
    return {
      x: this.centre.x + (x - this.width / 2) / this.scale,
      y: this.centre.y + (y - this.height / 2) / this.scale,
    };
  }

  toPane({ x, y }: WorldPoint): Pixel {
    return {
      x: (x - this.paneOrigin.x) * this.scale,
      y: (y - this.paneOrigin.y) * this.scale,
    };
  }

  /** Where the panes' pixels start to count, in the window. */
  get paneOffset(): Pixel {
    return this.toWindow(this.paneOrigin);
  }

  movePanesHere(): void {
    this.paneOrigin = this.centre;
  }

  /** The centre at which `place` lies under `pixel` of the window. */
  centreFor(place: WorldPoint, pixel: Pixel, zoom = this.zoom): WorldPoint {
    return {
      x: place.x - (pixel.x - this.width / 2) / 2 ** zoom,
      y: place.y - (pixel.y - this.height / 2) / 2 ** zoom,
    };
  }
}
