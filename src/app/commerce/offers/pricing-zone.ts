import type { DrivingDepartment, Student } from '../../core/student/student';

const idfDepartement = ['75', '77', '78', '91', '92', '93', '94', '95'];

/** A place with its own prices. */
export interface PricingZone {
  label: string;
  /** Both of the nearest meeting point. */
  zipCode: string;
  department: DrivingDepartment;
}

/** Null for a department that has no prices. */
export function zoneLabel(given: Partial<DrivingDepartment> | null | undefined): string | null {
  const { number, department, pricing_zone_id } = given ?? {};
  if (!number || !department || !pricing_zone_id) return null;
  return idfDepartement.includes(String(number)) ? 'Île-de-France' : department;
}

/** The school has looked for meeting points there, be it in vain for automatic cars. */
export function isZoneKnown(student: Student | null): boolean {
  if (!student || student.isGuest()) return false;
  return zoneLabel(student.driving_department) !== null && student.near_bva_location != null;
}
