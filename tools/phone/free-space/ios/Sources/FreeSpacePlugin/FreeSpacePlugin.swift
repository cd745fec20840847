import Capacitor
import Foundation

@objc(FreeSpacePlugin)
public class FreeSpacePlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "FreeSpacePlugin"
    public let jsName = "FreeSpace"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "measure", returnType: CAPPluginReturnPromise)
    ]

    @objc func measure(_ call: CAPPluginCall) {
        let home = URL(fileURLWithPath: NSHomeDirectory())
        let values = try? home.resourceValues(forKeys: [.volumeAvailableCapacityForImportantUsageKey])
        guard let bytes = values?.volumeAvailableCapacityForImportantUsage else {
            call.reject("The free space is not known")
            return
        }
        call.resolve(["bytes": Double(bytes)])
    }
}
