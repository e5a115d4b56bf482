import { Injectable } from '@angular/core';
import type { Cluster } from '@app/shared/map/marker-cluster';
import type { ClusterStyle } from '@app/shared/map/marker-clusterer';

/** How something on the map stands to what the user has tapped. */
export type Look = 'normal' | 'selected' | 'faded';

const folder = 'assets/common/img/map/cluster_images/';
const home: Record<Look, string> = {
  normal: `${folder}pin_home_c.svg`,
  selected: `${folder}pin_home_select_c.svg`,
  faded: `${folder}pin_home_usui_c.svg`,
};
const middle: Record<Look, string> = {
  normal: `${folder}pin_home_nayose.svg`,
  selected: `${folder}pin_home_nayose_red.svg`,
  faded: `${folder}pin_home_nayose-1.svg`,
};
const big: Record<Look, string> = {
  normal: `${folder}pin_group_c.svg`,
  selected: `${folder}pin_group_c.svg`,
  faded: `${folder}pin_group_c_usui1.svg`,
};

const stylesOf = (look: Look): ClusterStyle[] => [
  // The count of a middle cluster is there, but not to be seen.
  { width: 50, height: 50, url: middle[look], textColor: '#00000000', textSize: 14 },
  { width: 70, height: 70, url: big[look], textColor: 'white', textSize: 16 },
];

/** The pictures of the pins and clusters on the map of all rooms. */
@Injectable({ providedIn: 'root' })
export class ClusterMarkerService {
  readonly cluster_styles = stylesOf('normal');
  readonly cluster_zoom_styles = stylesOf('faded');

  /** Without the label that tells a pin's rooms to the clusterer: it stays as it is. */
  iconOf(look: Look): google.maps.Icon {
    return { url: home[look], labelOrigin: new google.maps.Point(15, 18) };
  }

  /** Gives a cluster, or the pin that stands alone in it, another look. */
  show({ markers_, clusterIcon_ }: Cluster, look: Look): void {
    const [marker] = markers_;
    if (markers_.length > 1) {
      const picture = (clusterIcon_.index_ > 1 ? big : middle)[look];
      clusterIcon_.div_.style.backgroundImage = `url("${picture}")`;
    } else if ((marker.getIcon() as google.maps.Icon).url !== home[look]) {
      marker.setIcon(this.iconOf(look));
    }
  }
}
