// React Native's own alert shows nothing in a browser: `DialogHost` renders what is opened here.
export { openDialog, takeBackDialogs } from './dialogStore';
