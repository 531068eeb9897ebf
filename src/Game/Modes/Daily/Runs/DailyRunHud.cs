namespace Spindrift.Modes;

/// <summary>
/// Replaces stage and percentage in the HUD during a daily run. It is created and destroyed with its level, and updates texts only when
/// their value has changed.
/// </summary>
public abstract class DailyRunHud : Component
{
    public const float ToastSeconds = 2.5f;

    readonly DailyRunSession _run;
    readonly CanvasGroup _group = new() { BlocksTouches = false };
    readonly Label _toast = Fonts.Display(54, Palette.SaffronHi).Lifted().Says().Shrinks(30);
    readonly ParticleSystem _sparks = new()
    {
        Duration = 0.1f, Burst = 36, IsUnscaled = true, InWorld = false, StartLifetime = (0.4f, 0.9f), StartSpeed = (200, 620),
        StartSize = (4, 7), Stretch = 3, Drag = 2.5f, StartColor = Palette.SaffronHi, Picture = "", Shape = { Radius = 60 },
    };

    double _toastUntil;

    protected DailyRunHud(DailyRunSession run) => _run = run;

    /// <summary>The large number, highlighted by the mode's tutorial.</summary>
    public abstract Label Headline { get; }

    /// <summary>The text key of the visible toast, or null.</summary>
    public string? Toast { get; private set; }

    /// <summary>The line hidden while a toast is visible.</summary>
    protected abstract Label Caption { get; }

    public void ShowToast(string key)
    {
        (Toast, _toastUntil) = (key, Time.UnscaledNow + ToastSeconds);
        (_toast.Text, _toast.Enabled, Caption.Enabled) = (Loc.Get(key), true, false);
        _toast.Object.PopIn();
        _sparks.Play();
        AudioManager.Instance?.SoundController.Play(SoundNames.Reward);
    }

    /// <summary>Adds this to the HUD of the level being built.</summary>
    internal void Create()
    {
        var hud = this.In(Box.Fill(), Layout()).With(_group);
        _toast.Enabled = false;
        Caption.Object.Add([_sparks.In(Box.Of(0, 0)), _toast.In(Box.Of(460, 80))]);
        LevelProgressInfo.Instance?.Object.Parent!.Add(hud);
    }

    /// <summary>The HUD's objects, positioned on the reference canvas.</summary>
    protected abstract SceneObject[] Layout();

    /// <summary>Updates the texts. Called in every frame of the run.</summary>
    /// <param name="isStale">Whether every text must be written again.</param>
    protected abstract void Show(bool isStale);

    protected override void Wake() => this.Follow(ShowAll).Language();

    protected override void LateUpdate()
    {
        if (_run.IsFinished)
        {
            _group.Fade(visible: false);
            Enabled = false;
            return;
        }
        if (Toast != null && Time.UnscaledNow >= _toastUntil) (Toast, _toast.Enabled, Caption.Enabled) = (null, false, true);
        Show(isStale: false);
    }

    void ShowAll()
    {
        if (Toast != null) _toast.Text = Loc.Get(Toast);
        Show(isStale: true);
    }
}
