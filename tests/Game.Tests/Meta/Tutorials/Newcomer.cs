using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>Presses what a tutorial points at. Where none does, it only plays: Play, offered cards, results and free chests.</summary>
sealed class Newcomer : IDisposable
{
    /// <summary>Frames between two looks; looks in a calm lobby before it presses Play by itself; looks until it gives up.</summary>
    const int Glance = 10, Hesitation = 18, MostLooks = 4000;

    readonly Action _frame;
    readonly Hand _hand;
    IUIDisplayWindow? _uninvited;
    int _calmLooks;

    /// <param name="kills">Gets the frames of the lobby.</param>
    public Newcomer(MemoryStorage? files = null, Kills? kills = null, Action? loaded = null, int seed = 1)
    {
        Game = TestGame.Start(new Devices { Storage = (IStorage?)kills?.Storage ?? files ?? new MemoryStorage() }, seed);
        _frame = () =>
        {
            if (kills != null && BarWindowController.Instance != null) kills.Step(Game);
            else Game.Finish();
        };
        _hand = new Hand(_frame);
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.release;      // no developer's buttons
        LevelManager.OnLevelConstructionAction += () => Runs++;
        Assert.True(Playthrough.Connected(new SpindriftApp { ShowsTutorials = true, Loaded = loaded }).BeginAndLoad());
    }

    public TestGame Game { get; }

    /// <summary>Begun since the launch.</summary>
    public int Runs { get; private set; }

    /// <summary>What it was led to, each behind the number of runs begun by then.</summary>
    public List<string> Followed { get; } = [];

    public static SceneObject? PointedAt => Find.All<Arrow>().FirstOrDefault(static arrow => arrow.IsShown)?.Target;

    public void PlayUntil(Func<bool> isThere)
    {
        for (var look = 0; !isThere(); look++)
        {
            if (look == MostLooks)
            {
                Assert.Fail($"Stuck in run {Runs} after [{string.Join(", ", Followed)}] before [{string.Join(", ", Eyes.Targets())}]; "
                    + $"the last window that opened by itself: {_uninvited?.GetType().Name ?? "none"}");
            }
            if (PointedAt is { } target) Follow(target);
            else PlayAlone();
            for (var i = 0; i < Glance && !isThere(); i++) _frame();
        }
    }

    public void Dispose() => Game.Dispose();

    static string NameOf(SceneObject target)
    {
        foreach (var tab in Enum.GetValues<LobbyTab>())
            if (target == BarController.Instance?[tab].Object) return $"{tab}";
        return target == Find.First<ControlButtonController>()?.DamageButton.m_button.Object ? "Hint"
            : target == BarWindowPowerups.Instance?.CardOf("Power")?.Object ? "Power"
            : target == CardInfoWindow.Instance?.UpgradeButton.Object ? "Upgrade"
            : target == CardInfoWindow.Instance?.CloseButton.Object ? "Close"
            : target == BarWorkshop.Instance?.DamageButton.m_button.Object ? "Damage"
            : target == BarWindowController.Instance?.MainMenu.Current.TutorialButton ? "Play"
            : target.Name;
    }

    void Follow(SceneObject target)
    {
        _calmLooks = 0;
        var deed = $"{Runs} {NameOf(target)}";
        if (Tap(target)) Followed.Add(deed);
        else if (LevelManager.Instance != null) PlayAlone();
    }

    void PlayAlone()
    {
        if (BarWindowController.Instance is { } lobby)
        {
            if (OpenPopups.Current.IsAnyOpen && !Resolver.Need<ILobbyTutorial>().IsActive) CloseUninvited();
            else if (++_calmLooks > Hesitation && lobby.Current == LobbyTab.Home) Tap(lobby.MainMenu.Current.TutorialButton);
            return;
        }
        _calmLooks = 0;
        if (PickChestWindow.Instance is { Group: not null } chests)
        {
            var free = Find.All<ChestGroupButton>().FirstOrDefault(static chest => chest is { IsOpened: false, Offer.Cost: 0 });
            if (free != null) free.PressButton();
            else if (chests.m_continueButton.IsShown) chests.Continue();
        }
        else if (Find.All<UpgradeOfferCard>().FirstOrDefault(static card => card.IsOn && card.CanBePressed) is { } card) card.PressButton();
        else if (OpenPopups.Current.TopWindow is ReviveWindow) _hand.Press(Key.Escape);
        else if (LevelManager.Instance is { IsRunFinished: true }) RunEnd.ToChests(_frame);
    }

    void CloseUninvited()
    {
        // While a popup opens or closes, the key would ask whether to leave the game.
        if (OpenPopups.Current.TopWindow is null or Popup { CurrentPopupState: not Popup.PopupState.Resumed }) return;
        _uninvited = OpenPopups.Current.TopWindow;
        _hand.Press(Key.Escape);
    }

    /// <summary>False while a finger would not get through to it.</summary>
    bool Tap(SceneObject? button)
    {
        if (Eyes.Targets().Find(target => target.Object == button && !target.IsDragged) is not { } found) return false;
        _hand.Tap(found.At);
        return true;
    }
}
