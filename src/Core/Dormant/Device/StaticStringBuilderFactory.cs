using System.Text;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Lends text builders to any thread.</summary>
public static class StaticStringBuilderFactory
{
    sealed class Shared
    {
        public readonly SimplePool Pool = new(static () => new StringBuilder());
    }

    public static StringBuilder GetBuilder() => (StringBuilder)Game.Shared<Shared>().Pool.GetObject()!;

    /// <summary>The builder must not be used after this.</summary>
    public static void ReleaseBuilder(StringBuilder builder)
    {
        builder.Clear();
        Game.Shared<Shared>().Pool.ReleaseObject(builder);
    }
}
