using System.Collections;

namespace Spindrift.Gameplay;

public interface IGlobalConfig
{
    bool SystemPrepared { get; }

    /// <summary>Returns a routine that loads the configuration.</summary>
    IEnumerator SystemPreparing();
}
