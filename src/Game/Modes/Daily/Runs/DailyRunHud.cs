namespace Spindrift.Modes;

/// <summary>
/// What a run of a daily mode shows in place of stage and percent. It is made with its level and goes with it, and writes a text
/// only when what that says has changed.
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

    /// <summary>The large number, which the mode's intro points at.</summary>
    public abstract Label Headline { get; }

    /// <summary>The text key of the toast that is shown, or null.</summary>
    public string? Toast { get; private set; }

    /// <summary>The line that gives way to a toast.</summary>
    protected abstract Label Caption { get; }

    public void ShowToast(string key)
    {
        (Toast, _toastUntil) = (key, Time.UnscaledNow + ToastSeconds);
        (_toast.Text, _toast.Enabled, Caption.Enabled) = (Loc.Get(key), true, false);
        _toast.Object.PopIn();
        _sparks.Play();
        AudioManager.Instance?.SoundController.Play(SoundNames.Reward);
    }

    /// <summary>Takes its place in the HUD of the level that is being built.</summary>
    internal void Create()
    {
        var hud = this.In(Box.Fill(), Layout()).With(_group);
        _toast.Enabled = false;
        Caption.Object.Add([_sparks.In(Box.Of(0, 0)), _toast.In(Box.Fill(0, -8, 0, -8))]);
        LevelProgressInfo.Instance?.Object.Parent!.Add(hud);
    }

    /// <summary>Places count on the reference canvas.</summary>
    protected abstract SceneObject[] Layout();

    /// <summary>Called in every frame of the run.</summary>
    /// <param name="isStale">Every text is to be written anew.</param>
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
