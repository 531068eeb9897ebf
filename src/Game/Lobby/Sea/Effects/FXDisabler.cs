namespace Spindrift.Lobby;

/// <summary>
/// Takes the lobby's decoration from a machine that is too slow for it: all at once after one bad measurement, and back one at a
/// time after many good ones. What is off has a key in the preferences.
/// </summary>
public sealed class FXDisabler : Component
{
    public const string Waterfalls = "lobbyWaterfalls", Blicks = "lobbyBlicks", Water = "lobbyWaterDisable";

    const string Estimated = "checkLobbyElements";

    /// <summary>In the order in which they go.</summary>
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

    /// <summary>No game shows more pictures than its display.</summary>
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

    /// <summary>Switches off what is stored as off.</summary>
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

    /// <summary>Forgets the verdict and measures twice as long. What is off stays off until the next lobby.</summary>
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

    /// <summary>Counts what is drawn: a slow frame is played as several, so updates never come too seldom.</summary>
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

    /// <summary>After the map, which begins with its detailed ground.</summary>
    IEnumerator ApplyingStored()
    {
        for (var i = 0; i < 5; i++) yield return null;
        if (!IsPromo) DisableObjects();
    }

    /// <returns>False when it was stored that way already.</returns>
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
