/*
 * Merges seven groups of drawings into one table and turns each drawing into a component with the
 * same name. `Mark` is added as it is, because it is a component already.
 */
import { createIcon } from './createIcon';
import { arrowDrawings } from './drawings/arrowDrawings';
import { careDrawings } from './drawings/careDrawings';
import { deviceDrawings } from './drawings/deviceDrawings';
import { documentDrawings } from './drawings/documentDrawings';
import { peopleDrawings } from './drawings/peopleDrawings';
import { signDrawings } from './drawings/signDrawings';
import { timeDrawings } from './drawings/timeDrawings';
import { Mark } from './Mark';

/**
 * A name that occurs in two groups gets the drawing of the later one, without an error.
 */
const drawings = {
  ...arrowDrawings,
  ...careDrawings,
  ...deviceDrawings,
  ...documentDrawings,
  ...peopleDrawings,
  ...signDrawings,
  ...timeDrawings,
};

type IconComponent = ReturnType<typeof createIcon>;

/**
 * `Object.fromEntries` loses the names in its type. The cast brings them back, so a misspelt icon
 * name doesn't compile.
 */
const components = Object.fromEntries(
  Object.entries(drawings).map(([name, drawing]) => [name, createIcon(name, drawing)]),
) as Record<keyof typeof drawings, IconComponent>;

/** All icons as components. Use `mapToIcon` where the icon is an `IconType`. */
export const Icons = { ...components, Mark };
