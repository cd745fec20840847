package fr.quorna.freespace;

import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

@CapacitorPlugin(name = "FreeSpace")
public class FreeSpacePlugin extends Plugin {

    @PluginMethod
    public void measure(PluginCall call) {
        JSObject answer = new JSObject();
        answer.put("bytes", getContext().getFilesDir().getUsableSpace());
        call.resolve(answer);
    }
}
