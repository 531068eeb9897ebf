using Spindrift.Engine;

namespace Spindrift.Core;

public static class URL
{
    /// <summary>Hands a link to the system: its browser, mail program or store.</summary>
    public static void Open(string link) => Game.Current.Devices.Machine.OpenAddress(link);
}
