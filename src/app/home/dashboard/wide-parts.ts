// What only a wide window shows of the dashboard: a phone does not fetch it.
export { CourseStrip } from './course-strip';
export { DashboardFigures } from './figures/dashboard-figures';
