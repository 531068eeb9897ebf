namespace Spindrift.Framework;

/// <summary>The texts and callbacks of a <see cref="PlatformLoginPopup"/>.</summary>
public sealed class PlatformLoginRequest(Action<Action<bool>>? login, Action? declined = null)
{
    /// <summary>Starts to sign in, and calls back with whether that succeeded.</summary>
    public Action<Action<bool>>? Login => login;

    public Action? Declined => declined;

    /// <summary>The key of the title; null for the default one.</summary>
    public string? TitleKey { get; set; }

    public string? MessageKey { get; set; }

    public string? DeclineKey { get; set; }
}
