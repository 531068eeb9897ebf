using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>
/// The workshop's page. Its progress bar follows the bought levels. When it reaches a prize, the prize is granted and shown, and the bar
/// waits until the player has closed it.
/// </summary>
public sealed class BarWorkshop : Component
{
    /// <summary>The initial speed of the bar in levels per second, and the factor by which it grows every 1/60 second.</summary>
    const float Speed = 2.5f, Acceleration = 1.02f;

    sealed class Shared
    {
        public BarWorkshop? Instance;
    }

    readonly WorkshopProgress _progress = Resolver.Need<WorkshopProgress>();
    readonly Label m_rankText = Fonts.Label(46, Palette.Ink).Says().Shrinks(28);
    readonly CoreUpgradesPrize m_coreUpgradesPrize = new();
    readonly PrizeTrack _track;
    readonly WorkshopBall _ball;
    Routine? _animation;

    public BarWorkshop()
    {
        (_track, _ball) = (new PrizeTrack(_progress.Prizes), new WorkshopBall(_progress.Prizes));
        DamageButton = new(_progress) { m_upgrade = RunUpgrades.WorkshopDamage, m_button = new() { IsTall = true } };
        IncomeButton = new(_progress)
        {
            m_upgrade = RunUpgrades.WorkshopIncome, m_button = new() { IsTall = true, Tones = Tones.Income, Icon = Icons.Income },
        };
        m_coreUpgradesPrize.OnWindowClosedAction += Continue;
    }

    /// <summary>The page of the current lobby; null until the tab has been opened.</summary>
    public static BarWorkshop? Instance => Game.Shared<Shared>().Instance.Live();

    public BarCoreUpgradeStatsButton DamageButton { get; }

    public BarCoreUpgradeStatsButton IncomeButton { get; }

    public bool HasNextPrize => _progress.NextPrize != null;

    public int RequiredPrizeLevel => _progress.NextPrize?.Level ?? int.MaxValue;

    /// <summary>Resets the page. The bar reaches a prize again that is still due because the page was closed too early.</summary>
    public void OpenPage()
    {
        _animation?.Stop();
        _track.JumpTo(Math.Min(_progress.TotalLevel, RequiredPrizeLevel - 1));
        _track.Count(_progress.TotalLevel, swells: false);
        ShowPrizes(pops: false);
        MoveBar();
    }

    /// <summary>Updates the bar after a level was bought.</summary>
    public void UpgradeCharacteristics()
    {
        _track.Count(_progress.TotalLevel, swells: true);
        MoveBar();
    }

    /// <summary>Continues after the player has closed a prize.</summary>
    public void Continue()
    {
        if (!IsOn) return;
        ShowPrizes(pops: true);
        MoveBar();
    }

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        Object.Add(Layout());
    }

    protected override void Enable() => OpenPage();

    /// <summary>The layout covers the whole screen, including the header and the tab bar.</summary>
    SceneObject Layout() => new("Layout", Box.Fill(top: -BarWindowController.Top, bottom: -BarWindowController.Bottom))
    {
        new SceneObject("Title", Edges.Upper())
        {
            Fonts.Display(106, Palette.White).Lifted().Says().Shrinks(60).At(140, 140, 800, 130).Key("tab_workshop"),
        },
        _ball.In(Box.Of(Screen.CanvasWidth, Screen.CanvasHeight)),
        new SceneObject("Rank", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
        {
            new PlateFace { Lip = 8 }.At(390, 876, 300, 68, new Icon(Icons.Crown).At(22, 5, 58, 58),
                m_rankText.Shrinks(32).At(88, 0, 190, 68)
                    .Shows(() => _progress.Rank, static rank => Loc.Format("rank_n", PrizeLook.Numeral(rank)))),
        },
        new SceneObject("Upgrades", Edges.Lower())
        {
            _track.At(0, 1118, Screen.CanvasWidth, PrizeTrack.Height),
            Upgrade(DamageButton, "upgrade_damage", 40), Upgrade(IncomeButton, "upgrade_income", 552),
        },
    };

    SceneObject Upgrade(BarCoreUpgradeStatsButton upgrade, string key, float x)
    {
        upgrade.Bought = UpgradeCharacteristics;
        return upgrade.m_button.At(x, 1262, 488, 388).Key(key).With(upgrade).Named(upgrade.m_upgrade.upgradeName);
    }

    void ShowPrizes(bool pops)
    {
        _ball.Show(_progress.PrizesReached, pops);
        for (var i = 0; i < _progress.PrizesReached; i++)
        {
            var prize = _track.Prizes[i];
            if (prize.IsCompleted) continue;
            prize.MarkCompleted();
            if (!pops) continue;
            prize.Tile.PopIn();
            if (_progress.Prizes[i].Gain == WorkshopGain.Rank) Swell.Play(m_rankText.Object.Parent!, 2);
        }
    }

    void MoveBar()
    {
        if (_animation is null or { IsDone: true } && !m_coreUpgradesPrize.isVisible) _animation = Run(ProgressBarAnimation());
    }

    IEnumerator ProgressBarAnimation()
    {
        var speed = Speed;
        while (_track.Level < _progress.TotalLevel || _progress.IsPrizeDue)
        {
            yield return null;
            _track.Level = MathF.Min(_track.Level + Time.Delta * speed, Math.Min(_progress.TotalLevel, RequiredPrizeLevel));
            speed *= MathF.Pow(Acceleration, Time.Delta * 60);
            if (_track.Scroll() is { } scrolling) yield return scrolling;
            if (_track.Level < RequiredPrizeLevel || _progress.Claim() is not { } prize) continue;
            m_coreUpgradesPrize.ShowPrize(prize);
            yield break;
        }
    }
}
