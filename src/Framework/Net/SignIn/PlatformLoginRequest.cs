namespace Spindrift.Framework;

/// <summary>What a <see cref="PlatformLoginPopup"/> does with each answer, and in which words it asks.</summary>
public sealed class PlatformLoginRequest(Action<Action<bool>>? login, Action? declined = null)
{
    /// <summary>Begins to sign in, and tells whether that has worked.</summary>
    public Action<Action<bool>>? Login => login;

    public Action? Declined => declined;

    /// <summary>Null keeps the popup's own words.</summary>
    public string? TitleKey { get; set; }

    public string? MessageKey { get; set; }

    public string? DeclineKey { get; set; }
}
