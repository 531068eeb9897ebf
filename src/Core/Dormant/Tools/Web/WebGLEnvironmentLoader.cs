using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

public static class WebGLEnvironmentLoader
{
    sealed class State
    {
        public readonly JSONNode Environment = D.I<IWebPage>()?.Environment ?? new JSONClass();
    }

    /// <summary>The data of the page, always the same node; empty outside of a browser.</summary>
    public static JSONNode GetEnvironment() => Game.Shared<State>().Environment;
}
