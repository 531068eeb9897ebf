/*
 * Keeps Windows from sleeping or darkening the display: flags set with Continuous hold until the
 * next such call, and Continuous alone clears them.
 */
using System.Runtime.InteropServices;

namespace Spindrift.Desktop;

sealed partial class WindowsWindow : SystemWindow
{
    const uint Continuous = 0x80000000, SystemRequired = 1, DisplayRequired = 2;

    internal override void KeepAwake(bool isAwake) =>
        SetThreadExecutionState(isAwake ? Continuous | SystemRequired | DisplayRequired : Continuous);

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint flags);
}
