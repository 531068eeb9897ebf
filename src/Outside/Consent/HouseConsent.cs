using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// Stands in for a consent platform. The system's region decides whether consent is required; an answer once given counts in every region.
/// </summary>
public sealed class HouseConsent : IConsentPlatform
{
    /// <summary>Regions that require consent: the European Economic Area, the United Kingdom and Switzerland.</summary>
    const string Asking = "AT BE BG CH CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LI LT LU LV MT NL NO PL PT RO SE SI SK";

    /// <summary>The consent standard's text for vendors outside its list: there are none.</summary>
    const string NoOtherVendors = "2~~dv.";

    bool? _isAsked;

    public ConsentStatus Status =>
        _isAsked is not { } isAsked ? ConsentStatus.Unknown
        : Answer != null ? ConsentStatus.Obtained
        : isAsked ? ConsentStatus.Required
        : ConsentStatus.NotRequired;

    public bool IsFormAvailable => Status is ConsentStatus.Required or ConsentStatus.Obtained;

    static IMachine Machine => Game.Current.Devices.Machine;

    /// <summary>The stored answer. A damaged one counts as missing, so the player is asked again.</summary>
    static Consent? Answer => Preferences.GetText(Tcf.StringKey) is var text && Tcf.Allows(text, 1) != null ? Tcf.Read(text) : null;

    public void Update(Action<ConsentError?> done)
    {
        _isAsked = Machine.Region is { Length: 2 } region && Asking.Contains(region, StringComparison.Ordinal);
        Preferences.Set(Tcf.AppliesKey, IsFormAvailable ? 1 : 0);
        done(null);
    }

    public void LoadForm(Action<ConsentError?> done) => done(IsFormAvailable ? null : new ConsentError(3, "There is no form here."));

    public void ShowForm(Action<ConsentError?> dismissed) =>
        new ConsentForm(Answer, Store) { Dismissed = () => dismissed(null) }.Open();

    public void Reset()
    {
        _isAsked = null;
        foreach (var key in (string[])[Tcf.StringKey, Tcf.AdditionalConsentKey, Tcf.AppliesKey]) Preferences.Delete(key);
        Preferences.Save();
    }

    static void Store(Consent given)
    {
        var language = LocalizationHelper.GetISO(LanguageService.Current) ?? "en";
        Preferences.Set(Tcf.StringKey, Tcf.Write(given, Game.Current.Devices.WallClock.GetUtcNow(), language, Machine.Region));
        Preferences.Set(Tcf.AdditionalConsentKey, NoOtherVendors);
        Preferences.Set(Tcf.AppliesKey, 1);
        Preferences.Save();
    }
}
