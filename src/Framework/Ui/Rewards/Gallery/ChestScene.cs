/*
 * Runs an endless demonstration of opening a chest and collecting its prizes. Layout builds the
 * stage and attaches this component to the selector's object, and Start then runs Feast, whose
 * loop is one round each. A round freezes all counters, credits the prizes, shows them as cards,
 * waits for a click or a timeout, and sends each card off through Leave. Only after a pause for
 * the flights does it release the counters and begin again.
 */
using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Gallery: a chest opens again and again. Its prizes are credited at once, and their counters wait until they arrive.</summary>
sealed class ChestScene(int count) : Component
{
    const string Cards = "Cards";

    /// <summary>Seconds after which it claims by itself.</summary>
    const float Patience = 1.4f;

    /// <summary>
    /// A scene uses the first count entries, so count must not exceed the length of this table.
    /// With 3, these are coins, one kind of card and gems.
    /// </summary>
    static readonly (string Code, string Icon, long Amount)[] s_prizes =
    [
        (Currency.Coins, Icons.Coin, 320), (Cards, Icons.LightningCard, 6), (Currency.Gems, Icons.Gem, 5),
        (Currency.Keys, Icons.Key, 14), (Cards, Icons.SawCard, 4), ("duelTicket", Icons.TicketDuel, 2),
    ];

    readonly Icon _chest = new(Icons.ChestEpic);
    readonly CanvasGroup _light = new() { Alpha = 0 };
    readonly ContainerRewardData _data = new();
    readonly DisappearRewardAnimationFactory _disappear = new() { duration = 0.3f, delayBeforeAlpha = 0.15f };
    readonly PushButton _claim = new("Claim") { IsDisplay = true, TextSize = 80, Breathes = true };

    readonly ParticleSystem _sparks = new()
    {
        Burst = 70, Duration = 0.1f, IsUnscaled = true, StartLifetime = (0.6f, 1.3f), StartSpeed = (9, 24), StartSize = (0.2f, 0.45f),
        Gravity = 9, Drag = 0.8f, IsLight = true, Shape = { Arc = 150 }, ColorOverLifetime = new Gradient(Color.White, Color.Clear),
        Picture = "spark", Stretch = 3, StartColor = MinMaxGradient.AnyOf(new Gradient(Palette.SaffronLo, Palette.Lamp)),
    };

    ContainerRewardViewSelector _selector = null!;
    /// <summary>
    /// Set by a click on the button, polled by Feast, and cleared at the start of each round so
    /// that an old click does not claim the next prizes.
    /// </summary>
    bool _isClaimed;

    internal static SceneObject Build(int count) => new ChestScene(count).Layout();

    protected override void Start() => Run(Feast());

    SceneObject Layout()
    {
        _data.OpenAnimatable = new NamedAnimations { ["open"] = Open };
        _claim.Clicked = () => _isClaimed = true;
        var chest = _chest.At(390, 1180, 300, 300).With(_data.OpenAnimatable).With(_data);
        _selector = RewardCards.Selector(Box.At(40, count > 3 ? 440 : 520, 1000, 660), chest);
        // The row has a counter for every currency in the table, even those that count leaves out.
        // Cards have none, so the tile marked with their name is their destination.
        var stage = GalleryStage.Showing(
            _light.At(390, 1180, 300, 300,
                new RaysFace { Color = Palette.SaffronLo.Fade(0.42f), IsLight = true, Speed = 10 }.In(Box.Fill()),
                new GlowFace { Color = Palette.SaffronLo.Fade(0.7f), Blur = 160 }.In(Box.Of(420, 420))),
            new Row { Spacing = 24 }.In(Box.From(40, 34, 68),
                [.. s_prizes.Where(static p => p.Code != Cards).Select(static p => UITrackingResourceView.Pill(p.Code, 0, 0))]),
            RewardTargets.Mark(new TileFace { Radius = 32 }.At(50, 1690, 150, 150, new Icon(Icons.TabCards).In(Box.Of(104, 104))), Cards),
            Type.Display(150, Palette.Saffron).Lifted().Says("Reward!").At(40, 200, 1000, 180),
            chest,
            _claim.At(290, 1600, 500, 160),
            _selector.Object.With(_disappear).With(this));
        stage.Add(new SceneObject("Sparks", at: new Vector3(0, -7, 0), angle: 15) { _sparks });
        return stage;
    }

    IEnumerator Feast()
    {
        var presets = Resolver.Need<FlyingRewardParametersPresetsContainer>();
        var prizes = s_prizes[..count];
        while (true)
        {
            _claim.Object.ActiveSelf = _isClaimed = false;
            _chest.Name = Icons.ChestEpic;
            yield return _chest.Object.PopIn();

            // Must come before the amounts are raised; otherwise the counters would show the
            // prizes before the chest has even opened.
            Resolver.Need<IUIFreezeResourceController>().FreezeAll();
            foreach (var (code, _, amount) in prizes) Resolver.Need<BaseResourcesController>().IncreaseResourceValue(code, amount);
            // Leave later pairs views[i] with prizes[i], so each card must provide exactly one
            // view, in the order of the prizes.
            ContainerRewardItemView[] views =
                [.. prizes.SelectMany(static p => RewardCards.Card(p.Icon, p.Amount, p.Code).Get<ContainerRewardItem>()!.GetViews())];
            _selector.Setup(views);
            yield return _data.OpenAnimation;
            yield return _selector.Fly(presets.GetPreset(_data.RewardsPresetName), _data.DelayBetweenRewardsPopOut);

            _claim.Object.ActiveSelf = true;
            _claim.Object.PopIn();
            // Unscaled time lets the round go on while the game is paused.
            var until = Time.UnscaledNow + Patience;
            yield return Wait.Until(() => _isClaimed || Time.UnscaledNow >= until);

            _claim.Object.ActiveSelf = false;
            _light.Fade(visible: false, 0.6f);
            yield return this.WaitAll(count, i => Leave(views[i], prizes[i].Code, prizes[i].Amount));
            _selector.CLeanUp();
            // Leave does not wait for the currency icons, so this pause has to outlast them.
            // Goods.Fly takes 1 + 0.05 * (10 - 1) = 1.45 seconds for its maximum of 10 icons,
            // which 320 coins reach.
            yield return Wait.RealSeconds(2.2f);
            // Also releases the resources that FreezeAll froze but that were not among the prizes.
            Resolver.Need<IUIFreezeResourceController>().UnfreezeAll();
        }
    }

    /// <summary>It rattles, ducks, and bursts open.</summary>
    IEnumerator Open(SceneObject chest)
    {
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Chest);
        foreach (var angle in (float[])[5, -6, 7, -8]) yield return chest.TurnTo(angle, 0.06f).Ease(Ease.SineInOut).Unscaled();
        // Not awaited, so the chest straightens while it ducks.
        chest.TurnTo(0, 0.1f).Unscaled();
        yield return chest.ScaleTo(new Vector3(1.15f, 0.8f, 1), 0.12f).Ease(Ease.QuadOut).Unscaled();
        _chest.Name = Icons.OpenEpic;
        _sparks.Play();
        _light.Fade(visible: true);
        // Not awaited either: the opening counts as finished after the rattle and the duck, 4 *
        // 0.06 + 0.12 = 0.36 seconds, and the cards may follow while the chest still springs back.
        chest.ScaleTo(1, 0.35f).From(new Vector3(0.85f, 1.3f, 1)).Ease(Ease.BackOut).Unscaled();
    }

    /// <summary>Currency bursts out of its card; anything else flies as it is.</summary>
    IEnumerator Leave(ContainerRewardItemView view, string code, long amount)
    {
        if (code == Cards) return new ToDestinationRewardAnimationFactory().Animate(view);
        // Starts at once, when Leave is called and the card is still in place, and runs alongside
        // the returned animation.
        Goods.Fly(view.SceneNode, (code, amount));
        return _disappear.Animate(view);
    }
}
