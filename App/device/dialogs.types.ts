export interface DialogButton {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
}

/** Stays open until one of its buttons is pressed. Android shows three buttons at most. */
export interface Dialog {
  title: string;
  message?: string;
  buttons: DialogButton[];
}
