// React Native's own alert shows nothing in a browser: `DialogHost` draws what is opened here.
export { openDialog, takeBackDialogs } from './dialogStore';
