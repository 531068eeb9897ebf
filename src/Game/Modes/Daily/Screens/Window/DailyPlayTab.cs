using Spindrift.Leaderboards;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>The upper half of a daily mode's window: place, score, reward, and the play button with its price.</summary>
public abstract class DailyPlayTab : Component
{
    readonly AvatarView _avatar = new();
    readonly PlacePrize _prize;
    readonly SceneObject _score, _firstRun;
    readonly Label _rank = Fonts.Number(76).Lifted().Says().Shrinks(40), _best,
        _rule = Fonts.BodyLight(34, Palette.Lamp).Says().Shrinks(22), _nextFree = Fonts.Body(34, Palette.Foam).Says(),
        _error = Fonts.Body(34, Palette.CoralHi).Says().Shrinks(22), _owned = Fonts.Body(36).Says(),
        _prizePlace = Fonts.Number(76).Lifted().Says().Shrinks(40);
    readonly PushButton _play = new() { IsDisplay = true, TextSize = 126, Breathes = true, HasPrice = true };
    readonly RunPrice _price;
    readonly Badge _adTicketNotification = new("");
    readonly SceneObject _ticketsLine;

    /// <param name="rings">A picture that fills the box around the score.</param>
    protected DailyPlayTab(DailyMode mode, DailyLook look, TicketShopKind kind, Component rings, string bestKey)
    {
        (Mode, Look, Ticket, _play.Clicked) = (mode, look, TicketMode.Of(kind).TicketKey, Play);
        (_price, _best) = (new RunPrice(Ticket), Fonts.Number(156, look.Accent).Lifted().Says().Shrinks(70));
        _prize = new PlacePrize(mode, Box.At(836, 384, 180, 180), chestSize: 176, textSize: 64, namesTickets: true);
        _score = new("Score", Box.Fill())
        {
            Fonts.Label(32).Says().Shrinks(24).At(153, 170, 250, 40).Key(bestKey), _best.At(136, 206, 284, 170),
        };
        _firstRun = new("FirstRun", Box.Fill())
        {
            new Icon(look.Icon).At(188, 150, 180, 180),
            Fonts.Label(42, look.Accent).Lifted().Says().Shrinks(28).At(148, 336, 260, 54).Key("inf_first_run"),
        };
        _owned.Margins = new Insets(0, 0, 14, 0);
        var tickets = WellFace.Pill();
        tickets.TakesTouches = true;
        _ticketsLine = new Row { Spacing = 30 }.At(40, 898, 1000, 66,
            tickets.In(new Box { FitsWidth = true, SizeDelta = new(0, 62) },
                RunPrice.TicketIcon(Ticket), _owned.In(Box.Fit()), new Icon(Icons.Plus).In(Box.Of(40, 40)))
                .With(new Row { Padding = new Insets(0, 0, 16, 0) }).With(new Button(() => TicketShopPopup.Show(kind))).Named("Tickets"),
            _nextFree.In(Box.Fit()));
        this.In(Box.Fill(),
            DailyArt.Hero(Box.At(262, 212, 556, 556), rings, look.Accent, _score, _firstRun),
            DailyArt.Caption().At(40, 334, 240, 44).Key("inf_your_place"),
            _avatar.Portrait(Box.At(94, 390, 132, 132), Palette.Saffron), _rank.At(50, 528, 220, 90),
            DailyArt.Caption().At(806, 334, 240, 44).Key("inf_reward"), _prize.Object, _prizePlace.At(820, 552, 212, 90),
            _play.At(250, 702, 580, 176).Named("Play").Key("inf_btn_play"),
            _price.Over(250, 702), _adTicketNotification.At(796, 688, 50, 50),
            _rule.At(40, 902, 1000, 58), _ticketsLine, _error.At(40, 902, 1000, 58));
    }

    /// <summary>Raised when a run is being started, or the search for a rival.</summary>
    public event Action? Started;

    /// <summary>The table whose place is shown. The reward is always that of the day.</summary>
    public virtual InfiniteLeaderboardPeriod RankPeriod { get; set; }

    public string Error => _error.Text;

    protected DailyMode Mode { get; }

    protected DailyLook Look { get; }

    protected string Ticket { get; }

    /// <summary>The score shown inside the rings.</summary>
    protected abstract string Best { get; }

    protected abstract InfiniteAttemptState State { get; }

    protected abstract int Price { get; }

    protected abstract bool CanWatchAdForTicket { get; }

    /// <summary>Text key for the number of tickets owned.</summary>
    protected abstract string OwnedKey { get; }

    protected virtual bool IsBusy => false;

    /// <summary>The line below the button while a run is free.</summary>
    protected virtual string Rule => "";

    /// <summary>The line below the button while no run is free.</summary>
    protected virtual string NextFreeRun => "";

    public void Refresh()
    {
        var today = Mode.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Day).PlayerRank;
        var rank = RankPeriod.IsWeek() ? Mode.Leaderboards.GetTable(RankPeriod).PlayerRank : today;
        (_rank.Text, _rank.Color) = rank < 1 ? ("#?", Palette.Mist) : (InfiniteFormat.Place(rank), Places.ColorOf(rank));
        (_best.Text, _rule.Text) = (Best, Rule);
        PlayerAvatar.ShowPlayer(_avatar);
        _firstRun.ActiveSelf = Best == InfiniteFormat.Nothing;
        _score.ActiveSelf = !_firstRun.ActiveSelf;
        ShowPrize(today);
        RefreshTimer();
    }

    /// <summary>Shows the place's reward. Without one it shows what there is to win: the best at first, then the nearest.</summary>
    void ShowPrize(int place)
    {
        var won = Mode.Config.GetPlaceReward(place);
        _prizePlace.Object.ActiveSelf = won is null;
        if (won is null) place = place > 0 && Mode.Config.PlaceRewards is [.., var last] ? last.ToPlace : 1;
        (_prizePlace.Text, _prizePlace.Color) = (InfiniteFormat.Place(place), Places.ColorOf(place));
        _prize.Show(won ?? Mode.Config.GetPlaceReward(place));
    }

    public void RefreshTimer()
    {
        var (state, tickets) = (State, Resolver.Need<IGlobalVariables>().GetCurrency(Ticket));
        var costsTickets = state is InfiniteAttemptState.Ticket or InfiniteAttemptState.NoTickets;
        _play.Interactable = state != InfiniteAttemptState.Locked && !IsBusy;
        _price.Show(state, Price);
        _adTicketNotification.Text = state == InfiniteAttemptState.NoTickets && CanWatchAdForTicket ? "!" : "";
        (_rule.Object.ActiveSelf, _ticketsLine.ActiveSelf) = (Error == "" && !costsTickets, Error == "" && costsTickets);
        (_owned.Text, _owned.Color) = (InfiniteText.Get(OwnedKey, tickets), tickets > 0 ? Palette.Lamp : Palette.Mist);
        _nextFree.Object.ActiveSelf = (_nextFree.Text = NextFreeRun) != "";
    }

    /// <summary>Shows an error below the button; null hides it.</summary>
    public void ShowError(string? text)
    {
        _error.Text = text ?? "";
        RefreshTimer();
    }

    public void Play()
    {
        ShowError(null);
        if (TryPlay()) Events.Tell(Started);
        else Refresh();
    }

    /// <summary>Starts a run, or opens the ticket shop if there are no tickets.</summary>
    protected abstract bool TryPlay();

    protected override void Wake() => this.Follow(RefreshTimer).Currency(Ticket);
}
