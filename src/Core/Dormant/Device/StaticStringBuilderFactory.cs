using System.Text;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Lends text builders for reuse, to any thread.</summary>
public static class StaticStringBuilderFactory
{
    sealed class Shared
    {
        public readonly SimplePool Pool = new(static () => new StringBuilder());
    }

    public static StringBuilder GetBuilder() => (StringBuilder)Game.Shared<Shared>().Pool.GetObject()!;

    /// <summary>Gives a builder back. It must not be used afterwards.</summary>
    public static void ReleaseBuilder(StringBuilder builder)
    {
        builder.Clear();
        Game.Shared<Shared>().Pool.ReleaseObject(builder);
    }
}
