using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Engine;

/// <summary>
/// Whether something still exists. Destroyed objects count as missing, also behind an interface or
/// inside a collection, where a comparison with null would still find them.
/// </summary>
public static class Life
{
    public static bool Alive([NotNullWhen(true)] object? x) => x is EngineObject e ? !e.IsDestroyed : x is not null;

    /// <summary>The object, or null once it is destroyed. Makes <c>?.</c> and <c>??</c> safe.</summary>
    public static T? Live<T>(this T? x) where T : class => Alive(x) ? x : null;
}
