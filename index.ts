import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { App } from '@/shell/frame/App';
import { AppJson } from '@/shell/startup/AppJson';

AppRegistry.registerComponent(AppJson.name, () => App);
registerRootComponent(App);
