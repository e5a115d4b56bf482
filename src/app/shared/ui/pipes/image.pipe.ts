import { inject, Pipe, type PipeTransform } from '@angular/core';
import { ENVIRONMENT } from '@app/core/environment';

/** What the image server is asked for, by the place where the picture stands. */
const queries: Readonly<Record<string, string>> = {
  ichiran_build:
    '?crop=fill_width&width=420&height=240&margin=true&color=182,182,168&no_image_design=duruz_bukken',
  inquiry: '?width=266&height=266&margin=true&no_image_design=duruz_madori',
  detail:
    '?crop=fill_width&width=1024&height=200&margin=true&color=255,255,255&no_image_design=duruz_bukken',
  map: '?width=200&height=200&margin=true&color=182,182,168&no_image_design=duruz_bukken',
  recommend: '?width=100&height=100&margin=true',
  ichiran_staff: '?crop=fill_width&width=44&height=44&margin=true&no_image_design=duruz_staff',
};

/** The address of a picture in the size of its place. */
@Pipe({ name: 'imageProcess' })
export class ImageProcessPipe implements PipeTransform {
  private readonly imageDomain = inject(ENVIRONMENT).marvoAPIImageDomain;

  transform(url: string | null | undefined, usage: string): string {
    if (usage === 'ichiran_madori') {
      return url || `${this.imageDomain}/image_files/path/no_image_duruz_madori`;
    }
    if (!url || !(usage in queries)) {
      return '';
    }
    // The pictures of inquiries may already ask for a size.
    const plain = usage === 'inquiry' ? url.replace('?width=640&height=640', '') : url;
    return plain + queries[usage];
  }
}

/** The photo of a room, else its floor plan, else the picture that says there is none. */
@Pipe({ name: 'imageSelect' })
export class ImageSelectPipe implements PipeTransform {
  private readonly imageDomain = inject(ENVIRONMENT).marvoAPIImageDomain;

  transform({ shashin, mdr }: { shashin?: string | null; mdr?: string | null }): string {
    const picture = shashin || mdr || '/image_files/path/no_image';
    return /https?:\/\//.test(picture) ? picture : this.imageDomain + picture;
  }
}
