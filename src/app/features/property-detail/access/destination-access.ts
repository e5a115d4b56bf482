import { ConductorTypeConstants } from '@app/core/constants/common';
import type { BusInfo } from '@app/core/model/property-detail';
import type { GoalSetting, TransportType } from '@app/core/model/search-plan';
import type { StationAccessInfo } from './station-access';

/** The way from a property to one of the plan's goals. Times are whole minutes, null until known. */
export interface DestinationAccess {
  userSelectType: TransportType;
  destination: { name: string | null; lat: number; lon: number };
  /** For goals reached by train. */
  train: TrainAccess | null;
  /** For all other ways, and for a goal whose station is the property's own. */
  others: OtherAccess | null;
}

export interface TrainAccess {
  bukkenNearestStation: { lineName: string; stationName: string; valCd: string };
  destinationNearestStation: {
    lineName: string;
    stationName: string;
    valCd: string | null;
    lat?: string | null;
    lon?: string | null;
  };
  walkingTimeBukken: number | null;
  useBusBukken: BusInfo | null;
  walkingTimeDestination: number | null;
  rideTime: number | null;
}

export interface OtherAccess extends TravelTime {
  /** What the means of transport is called. */
  viewTransportation: string;
}

export interface TravelTime {
  travelTime: number | null;
  /** With its unit. */
  distance: string | null;
}

/** The routes to one goal that are known already, so that choosing them again asks nobody. */
export interface StorageAccessData {
  train: {
    routeInfo: { bukkenValCd: string; destinationValCd: string | null; rideTime: number | null }[];
    destinationWalkingTime: {
      destinationValCd: string | null;
      walkingTimeDestination: number | null;
    }[];
  } | null;
  others: TravelTime | null;
}

const minutes = (text: string | undefined): number | null => {
  const number = Number(text?.replace('分', '') || NaN);
  return Number.isFinite(number) ? number : null;
};

/**
 * What is known of the way to a goal, from one of the property's stations to one of the goal's. Null
 * when no way can be asked for: a property without a station can't be reached by train.
 */
export const creatDestinationAccessPrm = (
  goal: GoalSetting,
  stations: readonly StationAccessInfo[],
  known: StorageAccessData | null | undefined,
  propertyStation: number,
  goalStation: number,
  name: string | null,
): DestinationAccess | null => {
  const { type, place, goalEkiList } = goal;
  if (!type || !place) return null;
  const start = stations[propertyStation];
  const end = goalEkiList?.[goalStation];
  const isTrain = type === 'eki';
  if (isTrain && !(start && end)) return null;
  const access = {
    userSelectType: type,
    destination: { name, lat: Number(place.LAT), lon: Number(place.LON) },
  };
  if (isTrain && end && start.accessValkenCd !== end.valkenCd) {
    const { valkenCd } = end;
    const ride = known?.train?.routeInfo.find(
      ({ bukkenValCd, destinationValCd }) =>
        bukkenValCd === start.accessValkenCd && destinationValCd === valkenCd,
    );
    const walk = known?.train?.destinationWalkingTime.find(
      ({ destinationValCd }) => destinationValCd === valkenCd,
    );
    const train: TrainAccess = {
      bukkenNearestStation: {
        lineName: start.lineName,
        stationName: start.stationName,
        valCd: start.accessValkenCd,
      },
      destinationNearestStation: {
        lineName: end.ensenNm,
        stationName: end.ekiName,
        valCd: valkenCd,
        lat: end.ekiLat,
        lon: end.ekiLon,
      },
      walkingTimeBukken: minutes(start.accessWalkingTime),
      useBusBukken: start.useBus,
      walkingTimeDestination: walk?.walkingTimeDestination ?? null,
      rideTime: ride?.rideTime ?? null,
    };
    return { ...access, train, others: null };
  }
  const others: OtherAccess = {
    travelTime: known?.others?.travelTime ?? null,
    distance: known?.others?.distance ?? null,
    viewTransportation: ConductorTypeConstants.conductorType[type],
  };
  return { ...access, train: null, others };
};

/** Whether all times are known, so that nobody need be asked. */
export const isComplete = ({ train, others }: DestinationAccess): boolean =>
  train
    ? !!(train.walkingTimeDestination && train.rideTime)
    : !!(others?.travelTime && others.distance);

/** From door to door by train. The minutes of a bus come as texts. */
export const totalTime = (train: TrainAccess): number => {
  const { walkingTimeBukken, useBusBukken, rideTime, walkingTimeDestination } = train;
  const toStation =
    walkingTimeBukken ??
    Number(useBusBukken?.busRideTime ?? 0) + Number(useBusBukken?.walkingTime ?? 0);
  return toStation + Number(rideTime) + Number(walkingTimeDestination);
};

const duration = /^(?:([\d.]+)日 )?(?:([\d.]+)時間)?(?:\s*([\d.]+)\s*分?\s*)?$/;

/** The minutes of "1日 2時間3分"; NaN for what can't be read. */
export const hourToMinute = (text: string): number => {
  const match = duration.exec(text);
  if (!match) return NaN;
  const [days, hours, rest] = match.slice(1).map((part) => Number(part ?? 0));
  return (days * 24 + hours) * 60 + rest;
};
