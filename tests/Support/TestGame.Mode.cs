using Spindrift.Core;

namespace Spindrift.Tests;

sealed partial class TestGame
{
    /// <summary>The application starts in the mode that shows everything, unless the test chooses another.</summary>
    static partial void ChooseMode() => CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.debug;
}
