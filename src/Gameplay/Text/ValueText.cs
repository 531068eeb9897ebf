using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Shows a value in the label or part on its object. The text is made only when the value or the language changes.</summary>
public sealed class ValueText<T> : Component
{
    public required Func<T> Read;
    public required Func<T, string> Write;
    public TextLine Line;

    protected override void Wake() => this.Follow(() => Object.Write(Line, Write(Read()))).Language().Value(Read);
}
