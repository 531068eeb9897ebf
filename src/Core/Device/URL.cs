using Spindrift.Engine;

namespace Spindrift.Core;

public static class URL
{
    /// <summary>Opens a link with the system's browser, mail program or store.</summary>
    public static void Open(string link) => Game.Current.Devices.Machine.OpenAddress(link);
}
