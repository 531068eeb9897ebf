using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Makes the text of a key.</summary>
public interface ILocalizationAction
{
    string Localize(string key);
}

/// <summary>The text as it stands; the key when there is none.</summary>
public sealed class LocalizationGetAction : ILocalizationAction
{
    public string Localize(string key) => Localization.Get(key) ?? key;
}
