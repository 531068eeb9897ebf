using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>A player in the lobby who has come as far as the duel.</summary>
sealed class Duelist : IDisposable
{
    readonly Kills? _kills;

    public Duelist(int tickets = 2, Kills? kills = null, bool withAds = false, bool withTutorials = false)
    {
        _kills = kills;
        Game = TestGame.Start(kills is null ? null : new Devices { Storage = kills.Storage });
        var app = new SpindriftApp { Loaded = () => Equip(tickets), ShowsTutorials = withTutorials };
        if (withAds) app.Connect<IAdNetwork>(new HouseAds());
        app.BeginAndLoad();
        UntilInLobby();
    }

    public static DuelBridge Bridge => Resolver.Need<DuelBridge>();

    public static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    public static long Tickets => DuelEconomy.Tickets(Variables);

    public static DuelLevelManager Duel => S.DI<DuelLevelManager>()!;

    public static DuelSearchPopupController? Search => Find.First<DuelSearchPopupController>();

    public static DuelResultWindow? Result => Find.First<DuelResultWindow>();

    public TestGame Game { get; }

    /// <summary>Breaks so many rings for one side, with hits that are just hard enough.</summary>
    public static void Break(int rings, bool byBot = false)
    {
        var duel = Duel;
        for (var i = 0; i < rings && duel is { IsActive: true, CurrentRing: { } ring }; i++)
            ring.Hit((float)ring.HP * 1.01f, default, default, player: false, crit: false, false, byBot ? duel.Bot : duel.m_player);
    }

    public void Dispose() => Game.Dispose();

    /// <summary>Past the search, up to the first number.</summary>
    public DuelLevelManager Enter()
    {
        Bridge.ChargeEntryFee();
        Bridge.StartDuel(Bridge.PickOpponent());
        return UntilDuel();
    }

    /// <summary>Until the balls fly.</summary>
    public DuelLevelManager Begin()
    {
        var duel = Enter();
        Find.First<DuelCountdown>()!.Stop();
        return duel;
    }

    public DuelLevelManager UntilDuel()
    {
        Until(static () => S.DI<DuelLevelManager>() is { IsActive: true } && Bridge.CanStartDuel);
        return Duel;
    }

    public DuelResultWindow UntilResult()
    {
        Until(static () => Result is { isVisible: true });
        return Result!;
    }

    public void UntilInLobby() => Until(static () => BarWindowController.Instance != null && Bridge.CanStartDuel);

    public void Until(Func<bool> isThere, int mostFrames = 3000)
    {
        for (var i = 0; i < mostFrames && !isThere(); i++)
        {
            Game.AwaitWorkers();
            if (_kills is null) Game.Step(1, 1 / 30f);
            else _kills.Step(Game);
        }
        Assert.True(isThere());
    }

    static void Equip(int tickets)
    {
        Variables.SetCommonWorldKeys("W1", "LVL9", 9, save: true);
        Variables.SetCurrentGameStoryPoint(1);
        Assert.True(Bridge.IsUnlocked);
        Variables.For("test").AddCurrency(DuelEconomy.TicketKey, tickets - Tickets, save: true);
        foreach (var name in (string[])["Saw", "Bounce", "Burn", "Frost", "Power"]) CardsManager.Instance!.MarkCardAsReceived(name, 1);
        CardsManager.Instance!.SaveCard();
    }
}
