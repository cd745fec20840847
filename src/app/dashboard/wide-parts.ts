// What only a wide window shows of the dashboard: a phone does not fetch it.
export { StatsCalendarComponent } from '../driving/lessons/offered/calendar/stats-calendar-component';
export { StatsProgressionComponent } from '../theory/home/offered/stats-progression/stats-progression-component';
export { StatsTextComponent } from '../theory/home/offered/stats-text/stats-text-component';
export { CourseStrip } from './course-strip';
