using System.Text;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Lends text builders to any thread.</summary>
public static class StaticStringBuilderFactory
{
    sealed class Pool
    {
        public readonly Stack<StringBuilder> Free = [];
    }

    static Stack<StringBuilder> Free => Game.Shared<Pool>().Free;

    public static StringBuilder GetBuilder()
    {
        var free = Free;
        lock (free) return free.TryPop(out var builder) ? builder : new StringBuilder();
    }

    /// <summary>The builder must not be used after this.</summary>
    public static void ReleaseBuilder(StringBuilder builder)
    {
        builder.Clear();
        var free = Free;
        lock (free) free.Push(builder);
    }
}
