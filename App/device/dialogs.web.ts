// React Native's own alert shows nothing in a browser: `DialogHost` renders what is opened here.
export { openDialog, closeDialogs } from './dialogStore';
