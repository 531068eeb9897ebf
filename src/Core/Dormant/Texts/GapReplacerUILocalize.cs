using System.Globalization;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Fills the gaps of the text that is shown on the same object. A text that does not match the values is shown unchanged.
/// </summary>
public sealed class GapReplacerUILocalize : Component, ILocalizationAction
{
    /// <summary>The object with the component that provides the values.</summary>
    public SceneObject? iLocalizeValuesProvider;

    ILocalizeValuesProvider? _provider;

    public string Localize(string key)
    {
        var text = Localization.Get(key) ?? key;
        if (!Life.Alive(_provider)) return text;
        try
        {
            return string.Format(new PluralForms(CultureInfo.CurrentCulture), text, _provider.Get());
        }
        catch (FormatException e)
        {
            Log.Warning($"The text of {key} does not fit its values: {e.Message}", this);
            return text;
        }
    }

    protected override void Wake() => _provider = iLocalizeValuesProvider.Live()?.Get<ILocalizeValuesProvider>();
}
