using System.Collections;

namespace Spindrift.Gameplay;

public interface IGlobalConfig
{
    bool SystemPrepared { get; }

    /// <summary>A routine that loads the configuration.</summary>
    IEnumerator SystemPreparing();
}
