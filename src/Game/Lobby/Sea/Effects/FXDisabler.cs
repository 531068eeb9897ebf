namespace Spindrift.Lobby;

/// <summary>
/// Switches off the lobby's decoration on slow machines: everything after one bad measurement, and back on one by one after many good ones.
/// Each effect that is off has a key in the preferences.
/// </summary>
public sealed class FXDisabler : Component
{
    public const string Waterfalls = "lobbyWaterfalls", Blicks = "lobbyBlicks", Water = "lobbyWaterDisable";

    const string Estimated = "checkLobbyElements";

    /// <summary>The effects in the order in which they are switched off.</summary>
    static readonly string[] s_effects = [Waterfalls, Blicks, Water];

    public int minTargetFPS = 30;
    public float timeToCheckFrames = 5;
    public int goodFramesToEnable = 10;
    public SceneObject? blicks, lightObjects, waterfalls;

    IPopupManager? _popups;
    IDialoguesModule? _dialogues;
    double _since;
    int _frames, _goodWindows;
    bool _counts;

    public bool allDisabled { get; private set; }

    static bool IsPromo => CustomBuildSettings.Instance.promoRecord;

    /// <summary>The frame rate that is expected. It is never above that of the display.</summary>
    int WantedRate => Math.Min(Time.TargetFrameRate > 0 ? Time.TargetFrameRate : int.MaxValue, Game.Devices.Window.RefreshRate);

    public void CheckFrames(float frames)
    {
        if (WantedRate - frames >= 10)
        {
            _goodWindows = 0;
            if (frames <= minTargetFPS && !IsPromo) DisableObject();
        }
        else if (++_goodWindows >= goodFramesToEnable)
        {
            _goodWindows = 0;
            EnableObject();
        }
    }

    /// <summary>Switches off the effects that are stored as off.</summary>
    public void DisableObjects()
    {
        foreach (var effect in s_effects)
            if (Preferences.Has(effect)) Show(effect, false);
    }

    public void DisableObject() => DisableAllObjects();

    public void DisableAllObjects()
    {
        foreach (var effect in s_effects) Switch(effect, false);
    }

    public void DisableSingleObject() => _ = Switch(Waterfalls, false) || Switch(Blicks, false) || Switch(Water, false);

    public void EnableObject() => _ = Switch(Water, true) || Switch(Blicks, true) || Switch(Waterfalls, true);

    public void EnableSingleObject()
    {
        EnableObject();
        allDisabled = false;
    }

    public void EnableAllObjects()
    {
        foreach (var _ in s_effects) EnableObject();
    }

    public void EnableBlicks() => Show(Blicks, true);

    public void DisableBlicks() => Show(Blicks, false);

    public void EnableGround() => Show(Water, true);

    public void DisableGround() => Show(Water, false);

    /// <summary>Clears the result and doubles the time of a measurement. Effects that are off stay off until the next lobby.</summary>
    public void RecountFPS()
    {
        foreach (var effect in s_effects) Preferences.Delete(effect);
        allDisabled = false;
        timeToCheckFrames *= 2;
    }

    protected override void Wake()
    {
        if (DebugModel.allowDebugTools) SceneComponentProvider.RegisterComponent(typeof(FXDisabler), this);
    }

    protected override void Start()
    {
        (_popups, _dialogues) = (Resolver.Find<IPopupManager>(), Resolver.Find<IDialoguesModule>());
        if (!Preferences.Has(Estimated)) Estimate();
        Run(ApplyingStored());
        Run(Watching());
    }

    protected override void Paused(bool paused) => (_frames, _since, _counts) = (0, Time.UnscaledNow, !paused);

    /// <summary>Measures the frame rate. It counts drawn frames, since a slow frame runs several updates.</summary>
    IEnumerator Watching()
    {
        _since = Time.UnscaledNow;
        while (true)
        {
            yield return Wait.FrameEnd;
            if (_popups?.IsPopupOpenedOrOpening == true || _dialogues?.IsConversationActive == true)
            {
                (_frames, _since, _counts) = (0, Time.UnscaledNow, false);
                continue;
            }
            _frames++;
            var seconds = (float)(Time.UnscaledNow - _since);
            if (seconds <= timeToCheckFrames) continue;
            if (_counts) CheckFrames(_frames / seconds);
            (_frames, _since, _counts) = (0, Time.UnscaledNow, true);
        }
    }

    static void Estimate()
    {
        var score = PerformanceEstimater.GetLevel();
        foreach (var effect in s_effects)
            if (score < (effect == Water ? 80 : 150)) Preferences.Set(effect, 1);
        Preferences.Set(Estimated, 1);
        Saving.Soon();
    }

    /// <summary>Waits for the map, which always starts with its detailed ground.</summary>
    IEnumerator ApplyingStored()
    {
        for (var i = 0; i < 5; i++) yield return null;
        if (!IsPromo) DisableObjects();
    }

    /// <returns>False when the effect was already stored that way.</returns>
    bool Switch(string effect, bool on)
    {
        if (Preferences.Has(effect) != on) return false;
        if (on) Preferences.Delete(effect);
        else Preferences.Set(effect, 1);
        if (on || effect == Water) allDisabled = !on;
        Show(effect, on);
        Saving.Soon();
        return true;
    }

    void Show(string effect, bool on)
    {
        if (effect == Waterfalls) waterfalls.Live()?.ActiveSelf = on;
        else if (effect == Blicks)
        {
            blicks.Live()?.ActiveSelf = on;
            lightObjects.Live()?.ActiveSelf = on;
        }
        else if (on) S.DI<LobbyMapController>()?.EnableGround();
        else S.DI<LobbyMapController>()?.DisableGround();
    }
}
