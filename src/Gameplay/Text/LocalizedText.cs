using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Shows the text of a key from <see cref="Loc"/>, with values for its placeholders.</summary>
public sealed class LocalizedText : TextOfKey
{
    public object[] Values = [];

    public LocalizedText() => Follows.Language();

    public LocalizedText(string key) : this() => this.key = key;

    protected override string Localize(string key) => Values.Length == 0 ? Loc.Get(key) : Loc.Format(key, Values);
}
