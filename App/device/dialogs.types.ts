export interface DialogButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

/** A question that stays until one of its buttons is pressed. Android draws three buttons at most. */
export interface Dialog {
  title: string;
  message?: string;
  buttons: DialogButton[];
}
