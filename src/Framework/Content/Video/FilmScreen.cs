/*
 * Hang builds the screen once, inactive, and Open and Close then reuse it for one film after
 * another. Switching the object on runs Enable, which takes the back key and sets the time scale
 * to 0; switching it off runs Disable, which gives both back. The pause therefore lasts exactly as
 * long as the object is active.
 */
namespace Spindrift.Framework;

/// <summary>Plays a film above the paused game. It shows its own skip button if the scene has none.</summary>
sealed class FilmScreen : Component, ISkipVideoButton, IBackReceiver
{
    readonly SceneObject _stage = new("Stage", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight));
    readonly PushButton _skip = new() { Tones = Tones.Neutral };
    readonly CanvasGroup _group = new();
    SceneObject? _film;

    public event Action? onCLick;

    internal static FilmScreen Hang(SceneObject parent, Action back)
    {
        var screen = new FilmScreen { Back = back };
        screen._skip.Clicked = () => Events.Tell(screen.onCLick);
        parent.Add(new SceneObject("Film", Box.Fill(), active: false)
        {
            new Canvas { Order = 95 }, screen._group, screen, new Image { Color = Palette.Abyss0 }.In(Box.Fill()), screen._stage,
            screen._skip.In(Box.On(1, 1, 320, 100, -200, -94)).Key("skip_video"),
        });
        screen.Hide();
        return screen;
    }

    Action? Back { get; init; }

    public void Show() => _skip.Object.ActiveSelf = true;

    public void Hide() => _skip.Object.ActiveSelf = false;

    internal void Open(SceneObject film, bool isMuted)
    {
        // Inactive sources are included, since the scene may switch them on later, when nothing
        // would mute them.
        foreach (var source in film.AllBelow<SoundSource>(inactive: true)) source.IsMuted = isMuted;
        _stage.Add(_film = film);
        Object.ActiveSelf = true;
        // The screen is reused, so the fade has to be set back to its start.
        _group.Alpha = 0;
        _group.Fade(visible: true);
    }

    internal void Close()
    {
        Object.ActiveSelf = false;
        // There is no film before the first Open, and the last one may already be destroyed.
        if (Life.Alive(_film))
        {
            _film.ActiveSelf = false;
            _film.Destroy();
        }
    }

    bool IBackReceiver.Back()
    {
        Back?.Invoke();
        return true;
    }

    protected override void Enable()
    {
        BackKey.Add(this);
        Resolver.Find<ITimeScale>()?.Set(this, 0);
    }

    protected override void Disable()
    {
        BackKey.Remove(this);
        Resolver.Find<ITimeScale>()?.Remove(this);
    }
}
