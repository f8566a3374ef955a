/*
 * Turns an `IconType` into a rendered icon. A table links the types to components from `Icons`,
 * and the function fills in the size and the colour that the caller leaves out. The logo takes a
 * separate path, because it brings its own size and colours.
 */
import type { ReactElement } from 'react';

import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Icons } from './Icons';
import { Mark } from './Mark';

/**
 * A new type needs an entry here before it can be rendered. Some names differ on the two sides, so
 * the entries can't be derived from them: `FACE_ID` gives `FaceRecognition`, `FLASHLIGHT` gives
 * `Flash` and `SAVE` gives `SaveOutline`.
 */
const componentByType = {
  [IconType.ADD]: Icons.Add,
  [IconType.ALERT]: Icons.Alert,
  [IconType.ARROW_LEFT]: Icons.ArrowLeft,
  [IconType.ARROW_RIGHT]: Icons.ArrowRight,
  [IconType.ATTACHMENT]: Icons.Attachment,
  [IconType.BAR_CODE]: Icons.BarCode,
  [IconType.BUG]: Icons.Bug,
  [IconType.CAMERA]: Icons.Camera,
  [IconType.CAKE]: Icons.Cake,
  [IconType.CALENDAR]: Icons.Calendar,
  [IconType.CARD_FULL]: Icons.CardFull,
  [IconType.CHECKMARK]: Icons.Checkmark,
  [IconType.CHEVRON_DOWN]: Icons.ChevronDown,
  [IconType.CHEVRON_LEFT]: Icons.ChevronLeft,
  [IconType.CHEVRON_RIGHT]: Icons.ChevronRight,
  [IconType.CHEVRON_UP]: Icons.ChevronUp,
  [IconType.CLOCK_REWIND]: Icons.ClockRewind,
  [IconType.CLOSE]: Icons.Close,
  [IconType.COPY]: Icons.Copy,
  [IconType.DASH]: Icons.Dash,
  [IconType.DELETE]: Icons.Delete,
  [IconType.DONE]: Icons.Done,
  [IconType.DOWNLOAD]: Icons.Download,
  [IconType.EDIT_NOTE]: Icons.EditNote,
  [IconType.EXPIRE]: Icons.Expire,
  [IconType.EXTERNAL_LINK]: Icons.ExternalLink,
  [IconType.FACE_ID]: Icons.FaceRecognition,
  [IconType.FEMALE]: Icons.Female,
  [IconType.FILE]: Icons.File,
  [IconType.FINGERPRINT]: Icons.Fingerprint,
  [IconType.FLAG]: Icons.Flag,
  [IconType.FLASHLIGHT]: Icons.Flash,
  [IconType.GRID3X3]: Icons.Grid3x3,
  [IconType.HANDOVER]: Icons.Handover,
  [IconType.HEART]: Icons.Heart,
  [IconType.HELP]: Icons.Help,
  [IconType.HOME]: Icons.Home,
  [IconType.HOURGLASS]: Icons.HourGlass,
  [IconType.IMAGE]: Icons.Image,
  [IconType.INTERVENTIONS]: Icons.Interventions,
  [IconType.LIST_NUMBERED]: Icons.ListNumbered,
  [IconType.LOCATION]: Icons.Location,
  [IconType.LOCK]: Icons.Lock,
  [IconType.LOGOUT]: Icons.Logout,
  [IconType.MALE]: Icons.Male,
  [IconType.MEDICATION]: Icons.Medication,
  [IconType.MERGE]: Icons.Merge,
  [IconType.MENU]: Icons.Menu,
  [IconType.MOON]: Icons.Moon,
  [IconType.NOTE]: Icons.Note,
  [IconType.OPTIONS]: Icons.Options,
  [IconType.OFFLINE]: Icons.Offline,
  [IconType.PATIENTS]: Icons.Patients,
  [IconType.PALLIATIVE]: Icons.Palliative,
  [IconType.PEOPLE]: Icons.People,
  [IconType.PERSON]: Icons.Person,
  [IconType.PENCIL]: Icons.Pencil,
  [IconType.PHONE]: Icons.Phone,
  [IconType.PHONE_ANONYMOUS]: Icons.PhoneAnonymous,
  [IconType.PRESCRIPTION]: Icons.Prescription,
  [IconType.QR_CODE]: Icons.QrCode,
  [IconType.SAVE]: Icons.SaveOutline,
  [IconType.SEARCH]: Icons.Search,
  [IconType.SETTINGS]: Icons.Settings,
  [IconType.SHARE]: Icons.Share,
  [IconType.STATISTICS]: Icons.Statistics,
  [IconType.TASK]: Icons.Task,
  [IconType.TOUCH_APP]: Icons.TouchApp,
  [IconType.TRANSFER]: Icons.Transfer,
  [IconType.TREATMENT]: Icons.Treatment,
  [IconType.TRIANGLE_DOWN]: Icons.TriangleDown,
  [IconType.UNLOCK]: Icons.Unlock,
  [IconType.VISIBILITY]: Icons.Visibility,
  [IconType.VISIBILITY_OFF]: Icons.VisibilityOff,
  [IconType.WOUNDCARE]: Icons.Woundcare,
};

/** Returns null for an unknown `type`. */
export const mapToIcon = (type?: IconType, size?: number, color?: string): ReactElement | null => {
  // This comes before the lookup because the table has no entry for `MARK`, which would otherwise
  // give null. `size` and `color` have no effect on the logo.
  if (type === IconType.MARK) {
    return <Mark />;
  }
  // An undefined `type` passes through the `&&`, so the check below covers both a missing type and
  // one without an entry.
  const Icon = type && componentByType[type];
  if (!Icon) {
    return null;
  }
  // Only a missing size is replaced: 0 stays 0. One number serves for height and width, because
  // the icons are drawn in a square.
  const side = size ?? LayoutConstants.ICON_SIZE.REGULAR;
  // This function isn't a hook, so it can be called in conditions and loops. A caller that wants a
  // colour from `useColors` has to pass it in.
  return <Icon color={color ?? Colors.gray500} height={side} width={side} />;
};
