using System.Numerics;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>Gallery: each way to present a product, in front of the counters that it fills.</summary>
static class RewardShowScenes
{
    static readonly (string Code, int Amount)[] s_goods =
        [(Currency.Coins, 500), (Currency.Gems, 25), (Currency.Keys, 10), (ModeTickets.Duel, 2), ("exp", 40)];

    internal static (string, Func<SceneObject>)[] All =>
    [
        ("reward-popup", static () => Stage(static () => Popups.Open<RewardPopup>(static popup => popup.ObjectiveInit(Product(3))))),
        ("reward-giver", static () => Stage(static () => Resolver.Need<IRewardGiver>().Give(Product(3), null))),
        ("reward-chest", static () => Stage(Chest)),
    ];

    /// <summary>A scene with counters, and a button that repeats the presentation.</summary>
    internal static SceneObject Stage(Action show)
    {
        var stage = GalleryStage.Showing(
            new Row { Spacing = 24 }.In(Box.From(40, 34, 68),
                [.. s_goods[..4].Select(static good => UITrackingResourceView.Pill(good.Code, 0, 0))]),
            new PushButton("Once more", show) { Tones = Tones.Neutral }.At(270, 1700, 540, 130));
        stage.Add(new SceneObject("Guide", Box.Fill()) { new Canvas { Order = 40 }, new RewardController() });
        return GalleryStage.Opening(stage, show, after: 0.2f);
    }

    static ProductModel Product(int kinds) => new(-1, "gallery_reward")
    {
        modifications =
        [
            .. s_goods[..kinds].Select(static good => UDModification.createUDModification(
                typeof(ResourceModel), good.Code, ResourceUserData.valueFieldName, null, good.Amount)),
        ],
    };

    static void Chest()
    {
        var (controller, picture) = (Resolver.Need<RewardController>(), new Icon(Icons.ChestEpic));
        var data = new ContainerRewardData
        {
            Blackout = true, UI = true, FlyContainer = true, PresetName = FlightPresets.PopOut, scaleTo = new(2), Open = true,
            WaitForClaimClick = true, OpenAnimatable = new NamedAnimations { ["open"] = Open, ["click"] = static o => o.TurnTo(0, 0.05f) },
        };
        controller.Object.Add(picture.In(Box.On(0.5f, 0.1f, 160, 160)).With(data.OpenAnimatable).With(data));
        controller.Run(data, Product(s_goods.Length), doPurchase: true, null);

        IEnumerator Open(SceneObject chest)
        {
            Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Chest);
            foreach (var angle in (float[])[5, -6, 7, -8, 0]) yield return chest.TurnTo(angle, 0.07f).Ease(Ease.SineInOut).Unscaled();
            picture.Name = Icons.OpenEpic;
            yield return chest.ScaleTo(2, 0.25f).From(new Vector3(1.7f, 2.6f, 1)).Ease(Ease.BackOut).Unscaled();
            chest.ScaleTo(0, 0.4f).Unscaled();
        }
    }
}
