using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Makes the text for a key.</summary>
public interface ILocalizationAction
{
    string Localize(string key);
}

/// <summary>Returns the text of a key unchanged, or the key itself when there is none.</summary>
public sealed class LocalizationGetAction : ILocalizationAction
{
    public string Localize(string key) => Localization.Get(key) ?? key;
}
