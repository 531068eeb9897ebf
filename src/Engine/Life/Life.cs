using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Engine;

/// <summary>
/// The one test for "still there". A destroyed object counts as missing everywhere, also behind an interface
/// and inside a collection, where a plain comparison with null would still find it.
/// </summary>
public static class Life
{
    public static bool Alive([NotNullWhen(true)] object? x) => x is EngineObject e ? !e.IsDestroyed : x is not null;

    /// <summary>The object, or null once it is destroyed: makes <c>?.</c> and <c>??</c> safe.</summary>
    public static T? Live<T>(this T? x) where T : class => Alive(x) ? x : null;
}
