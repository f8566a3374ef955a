export interface FlashMessage {
  type: 'danger' | 'warning' | 'info';
  title: string;
  message: string;
  onPress?: () => void;
}
