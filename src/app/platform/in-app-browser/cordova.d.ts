/// <reference types="cordova-plugin-inappbrowser" />

/** Phones have it once the document has heard "deviceready". */
declare const cordova: Cordova;
