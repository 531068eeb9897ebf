/*
 * Presents a won run and lets the player open its chest. Layout reads the last run and grant and
 * lists the bonus copies; the open button then leads either to the chest view on this screen or to
 * a separate chest screen. The result buttons are added after the chest view has finished, or at
 * once if there is no grant. Presenting is shared with the separate chest screen, so both show the
 * chest alike.
 */
using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>Shows the victory over the boss: the chest, and the bonus copies earned on the way. All of it was already paid.</summary>
sealed class DungeonVictoryScreen(DungeonMapWindow window, DungeonMapManager manager) : DungeonScreen(window, manager)
{
    static readonly Vector2 s_chest = new(540, 700);

    readonly DungeonChest _chest = new();
    readonly PushButton _open = new() { IsDisplay = true, TextSize = 92, Breathes = true };
    /// <summary>
    /// Filled by AddCopies during Layout and hidden when the chest is opened.
    /// </summary>
    readonly SceneObject _copies = new Column { Spacing = 18, Pack = Pack.Start }.At(110, 1130, 860, 280);

    /// <summary>Opens the chest on this screen; if null, it has a screen of its own.</summary>
    public DungeonVictoryChestView? ChestView { get; init; } = new();

    /// <summary>A chest with the light behind it and its name.</summary>
    internal static SceneObject[] Presenting(DungeonChest chest, string name)
    {
        // The view name picks both the chest's picture and its colours; a view other than gold or
        // silver gets the lamp colour with saffron rays.
        var view = DungeonMapRewards.ViewOf(name);
        var color = view switch { "gold" => Palette.SaffronHi, "silver" => Palette.SteelHi, _ => Palette.LampShade };
        var rays = view == "silver" ? Palette.Azure : Palette.SaffronLo;
        return
        [
            new RaysFace { Color = rays.Fade(0.26f), IsLight = true, Speed = -12, Length = 1000 }.At(s_chest.X, s_chest.Y, 0, 0),
            new GlowFace { Color = color.Fade(0.25f), Blur = 220 }.At(s_chest.X - 200, s_chest.Y - 200, 400, 400),
            Fonts.Display(70, color).Lifted().Says(DungeonMapText.ChestTitle(name)).Shrinks().At(60, 950, 960, 90).Named("ChestName"),
            chest.Around(s_chest, view),
        ];
    }

    protected override SceneObject[] Layout()
    {
        // A last run is required here, but the grant may be missing; the copies then count as 0
        // and the chest comes from the run.
        var (run, grant) = (Manager.LastRun!.State, Manager.LastGrant);
        // The red part is capped at the total, so the ordinary part can't fall below zero: 4
        // copies with 5 red give 4 red and 0 ordinary.
        var red = Math.Min(grant?.RedCopies ?? 0, grant?.BonusCopies ?? 0);
        AddCopies("dngm_copies_caption", (grant?.BonusCopies ?? 0) - red, Palette.SaffronHi);
        AddCopies("dngm_hard_caption", red, Palette.CoralHi);
        _open.Clicked = OpenChest;
        return
        [
            .. Presenting(_chest, grant?.Chest ?? run.rewardChest),
            Paper.Sinking().At(540, 260, 0, 0),
            Heading(Loc.Get("dngm_victory_title"), 140, Palette.Saffron),
            Fonts.Label(42).Lifted().Says(DungeonMapText.Get("dngm_route", run.completed.Count, run.redCleared))
                .Shrinks().At(40, 298, 1000, 60),
            _copies,
            _open.At(200, 1590, 680, 180).Key("dngm_open_chest").Named("OpenChestButton"),
            .. ChestView is null ? [] : (SceneObject[])[ChestView.At(540, 1070, 0, 0)],
        ];
    }

    protected override void Start() => Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);

    void AddCopies(string captionKey, int count, Color color)
    {
        // A part without copies gets no row, so the list may hold two rows, one or none.
        if (count <= 0) return;
        _copies.Add(new WellFace { Radius = 32 }.In(Box.Across(120),
            new Icon(Icons.TabCards).In(Box.On(0, 0.5f, 72, 72, x: 64)), Panels.Word(end: 170).Key(captionKey),
            Fonts.Number(78, color).Lifted().Says($"+{count}", TextAlign.Right).In(Box.Fill(right: 36))));
    }

    void OpenChest()
    {
        // Hiding the button prevents a second opening, and hiding the copies clears the space
        // where the tiles land.
        _open.Object.ActiveSelf = _copies.ActiveSelf = false;
        // Without a grant there is nothing to open, so the buttons appear at once. Otherwise the
        // chest view calls ShowButtons when its tiles have landed, and without a view the chest
        // moves to its own screen.
        if (Manager.LastGrant is not { } grant) ShowButtons();
        else if (ChestView != null) ChestView.Open(_chest, DungeonVictoryChestView.RewardsOf(grant), ShowButtons);
        else Window.Put(new DungeonChestScreen(Window, Manager, grant));
    }

    /// <summary>
    /// The open button is hidden but still in place, so its parent serves as the container for the
    /// new buttons.
    /// </summary>
    void ShowButtons() => _open.Object.Parent!.Add(ResultButtons());
}
