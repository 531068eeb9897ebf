/*
 * Puts a run and its HUD on one canvas and answers for the services that the HUD asks for, so that
 * a test can set slots, ads, VIP state and offers through plain properties. The constructor
 * registers the services and fills the tables before it adds the scene, then takes one step.
 * Properties set in an object initializer come after that step, and Start then begins a run with
 * them. Hud and Bar are read from static instances, so tests work with one HudPlay at a time.
 */
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Tests;

/// <summary>A run with its HUD. Upgrades give 1, 2, 3 ... and cost 10, 20, 30 ...; nothing is bought yet.</summary>
sealed class HudPlay : IDisposable, IUpgradeOfferManager, IRewardedManager, IVipAutoRewards, ITimeScale, IRewardTargets
{
    readonly SceneObject _header = new("Header", Box.Of(100, 100));

    public HudPlay(int levels = 100, int milestones = 20)
    {
        Play = new Play();
        World.Services.Register<IGlobalConfigsSettings>(Tables);
        World.Services.Register<IUpgradeOfferManager>(this);
        World.Services.Register<IRewardedManager>(this);
        World.Services.Register<IVipAutoRewards>(this);
        World.Services.Register<ITimeScale>(this);
        World.Services.Register<IRewardTargets>(this);
        // At story point 0 a new run goes on with the levels bought in the last one; from 1 on it
        // begins without them.
        World.SetCurrentGameStoryPoint(1);
        // Entry i gives i and costs 10 * i. Values follow the total level and prices the purchases
        // of the run: with DamageLevel 4 the damage is 5, and the first purchase still costs 10.
        foreach (var upgrade in (UpgradeDescription[])[RunUpgrades.Damage, RunUpgrades.Income])
            Tables.Known[upgrade.upgradekey] = ([.. Enumerable.Range(1, levels)], [.. Enumerable.Range(1, levels).Select(i => i * 10f)]);
        Tables.Known[RunUpgrades.StartCash.upgradekey] = ([50], [0]);
        (DamageLevel, IncomeLevel) = (0, 0);
        Play.Game.Add(new SceneObject("Canvas", Box.Fill())
        {
            new Canvas(), _header, HudScene.Counters(), HudScene.Experience(_header, [10, 20, 30]),
            HudScene.Controls([.. Enumerable.Repeat(2f, milestones)]),
        });
        Play.Game.Step();
    }

    public Play Play { get; }

    /// <summary>The amounts at which counters wait.</summary>
    public Dictionary<string, long?> Frozen { get; } = [];

    public RunWorld World => Play.World;

    public UpgradeTables Tables { get; } = new();

    public ControlButtonController Hud => ControlButtonController.Instance!;

    public ExperianceController Bar => ExperianceController.Instance!;

    public UpgradeButton Damage => Hud.DamageButton.m_button;

    public UpgradeButton Income => Hud.IncomeButton.m_button;

    /// <summary>
    /// Tells whether the header has moved to make up for a hidden experience bar.
    /// </summary>
    public float HeaderPlace => _header.Box!.Place.Y;

    /// <summary>Levels bought in the workshop.</summary>
    public int DamageLevel { set => World.Upgrades[RunUpgrades.WorkshopDamage.upgradekey] = value; }

    /// <inheritdoc cref="DamageLevel"/>
    public int IncomeLevel { set => World.Upgrades[RunUpgrades.WorkshopIncome.upgradekey] = value; }

    public long Cash { get => World.GetCurrency(Currency.Cash); set => World.SetCurrency(Currency.Cash, value); }

    /// <summary>
    /// How many slots of each kind are shown; set it before Start.
    /// </summary>
    public (int Ball, int Trail, int Boost) Slots { get; set; } = (2, 1, 0);

    /// <summary>Of the game's time.</summary>
    public float Speed { get; private set; } = 1;

    /// <summary>
    /// When true, a full experience bar opens the window of cards and waits for Continue.
    /// </summary>
    public bool HasOffers { get; set; }

    /// <summary>What an ad does with its viewer; null while none is ready.</summary>
    public Action<Action, Action>? Ad { get; set; }

    public bool IsVip { get; set; }

    /// <summary>
    /// The cards that the player is said to own; the result of a run has a row for each.
    /// </summary>
    public List<OfferCard> Cards { get; } = [];

    int IUpgradeOfferManager.BallSlot => Slots.Ball;

    int IUpgradeOfferManager.TrailSlot => Slots.Trail;

    int IUpgradeOfferManager.BoostSlots => Slots.Boost;

    /// <summary>Starts a level as the menus do and waits until it is played. The ball rests.</summary>
    public HudPlay Start(params RingModel[] rings)
    {
        // The rings must be built before the menu event starts the level. Without arguments there
        // are three. The loop has no limit, so a run that never becomes active hangs the test.
        Play.Build(rings.Length > 0 ? rings : Play.Rings(3));
        World.CallMenuEvent(BehaviourEvents.StartLevel);
        while (!Play.Run.IsActive) Play.Game.Step();
        Play.Hold();
        return this;
    }

    /// <summary>
    /// Cards made without an id all share id 0; give one where a test has to tell them apart.
    /// </summary>
    public static OfferCard Card(UpgradeOfferCardSlot slot, int id = 0, string name = "") =>
        new() { cardConfig = new CardConfig { cardID = id, cardName = name, cardSlot = slot }, cardUpgradeCount = 1 };

    public void Enter(SceneObject target, string name) { }

    /// <summary>
    /// Null for a currency that is not in Frozen, which lets its counter run.
    /// </summary>
    public long? FrozenAmount(string code) => Frozen.GetValueOrDefault(code);

    public void Dispose() => Play.Dispose();

    /// <summary>
    /// The source is ignored: the last Set wins, and a Remove from anyone brings the speed back to
    /// 1.
    /// </summary>
    void ITimeScale.Set(object source, float scale) => Speed = scale;

    void ITimeScale.Remove(object source) => Speed = 1;

    bool IUpgradeOfferManager.HasAnyOffers() => HasOffers;

    IReadOnlyList<OfferCard> IUpgradeOfferManager.GetOwnedCards() => Cards;

    /// <summary>
    /// An ad counts as ready as long as Ad is set; the ready callback is not called.
    /// </summary>
    bool IRewardedManager.HasReadyAds(string placement, Action? ready) => Ad != null;

    /// <summary>
    /// Needs Ad to be set, so callers ask HasReadyAds first. Both callbacks go to the test, which
    /// decides when and how the ad ends.
    /// </summary>
    void IRewardedManager.ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure) => Ad!(success, failure);

    bool IVipAutoRewards.Active => IsVip;

    bool IVipAutoRewards.ConsumeGranted(string placement) => false;

    bool IVipAutoRewards.IsLimited(string placement) => false;
}
