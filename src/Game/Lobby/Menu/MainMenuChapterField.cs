using System.Globalization;
using System.Numerics;
using Spindrift.Level;

namespace Spindrift.Lobby;

/// <summary>One chapter of the campaign: its rings, and either the button that plays it or the condition that unlocks it.</summary>
public sealed class MainMenuChapterField : Component
{
    const float MoveTime = 0.5f, Away = 1000;

    readonly CanvasGroup _group = new();
    readonly RingsPicture _rings = new();
    readonly Label _title = Fonts.Display(104, Palette.White).Lifted().Says().Shrinks(60);
    readonly Label _unlock = new Label { Style = Fonts.Body(42, Palette.Foam), Wraps = true }.Shrinks(28);
    readonly PushButton _play = new() { IsDisplay = true, Breathes = true, TextSize = 150 };
    readonly ProgressView _progress;
    readonly SceneObject _opened, _closed;

    internal MainMenuChapterField()
    {
        var percent = Fonts.Number(72, Palette.SaffronHi).Says();
        _progress = new ProgressView { m_progressText = percent, m_progressBarFilled = _rings };
        _play.Clicked = PressPlay;
        _opened = new SceneObject("Opened", Box.Fill())
        {
            new WellFace { Radius = 60, Darkness = 0.95f, Line = Palette.Saffron, LineWidth = 4 }
                .At(426, 844, 228, 112, percent.In(Box.Fill())),
            _play.At(250, 1126, 580, 208, ShineSweep.Over(Box.Fill(bottom: 20), radius: 56, every: 6)).Named("Play").Key("play"),
        };
        _closed = WellFace.Locked().At(220, 1136, 640, 188, new Icon(Icons.Lock).At(40, 50, 88, 88), _unlock.In(Box.Fill(150, 20, 40, 20)));
        this.In(Box.Fill(), _rings.At(184, 214, 712, 712).With(_progress), _title.At(140, 976, 800, 120), _opened, _closed).With(_group);
        Object.ActiveSelf = false;
        this.Follow(RefreshTexts).Language();
    }

    /// <summary>Index of the level of this chapter.</summary>
    public int Id { get; private set; }

    public bool IsLocked => _rings.IsLocked;

    /// <summary>Whether the chapter is in its place and accepts touches.</summary>
    public bool IsShown => Object.Active && _group.BlocksTouches;

    /// <summary>The Play button, for tutorials that point at it.</summary>
    public SceneObject TutorialButton => _play.Object;

    public void PressPlay()
    {
        if (!IsLocked) Resolver.Need<IInGameEntry>().EnterInGame(Id.ToString(CultureInfo.InvariantCulture));
    }

    internal void SetData(int id, int maxOpenedStage)
    {
        (Id, _rings.IsLocked) = (id, maxOpenedStage < id);
        (_opened.ActiveSelf, _closed.ActiveSelf) = (!IsLocked, IsLocked);
        var level = Resolver.Need<SimpleLevelManager>().GetLevel(id);
        var shown = level.selector?.GetHandMade(level)
            ?? Resolver.Need<AdaptiveLevelGenerator>().Preview(LevelTuning.Current.generation, level.LevelNumber);
        _rings.Show(shown.rings);
        _progress.UpdateView(id);
        RefreshTexts();
    }

    internal void Activate() => Stand(isShown: true);

    internal void Hide() => Stand(isShown: false);

    /// <param name="side">The side from which it slides in: 1 is the right, -1 the left.</param>
    internal void ComeFrom(int side) => Move(side, 0, Activate);

    internal void LeaveTo(int side) => Move(0, side, Hide);

    void Stand(bool isShown)
    {
        Object.CancelTweens();
        Place(0);
        Object.ActiveSelf = _group.BlocksTouches = isShown;
    }

    void Move(int from, int to, Action then)
    {
        Object.CancelTweens();
        (Object.ActiveSelf, _group.BlocksTouches) = (true, false);
        Place(from);
        Object.Count(from, to, MoveTime, Place).Ease(Ease.CubicOut).Unscaled().Then(then);
    }

    void Place(float side) => (Object.Box!.Place, _group.Alpha) = (new Vector2(side * Away, 0), 1 - MathF.Abs(side));

    void RefreshTexts() => (_title.Text, _unlock.Text) = (Loc.Format("chapter_n", Id + 1), Loc.Format("chapter_unlock_after", Id));
}
