using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Gallery: effects that run on their own, a trail, and a reward that flies to its counter.</summary>
static class EffectScene
{
    internal static SceneObject Build()
    {
        var reward = new AnimatedReward();
        var word = Fonts.Display(130).Lifted().Says("Spindrift");
        var scene = GalleryStage.Showing(
            UITrackingResourceView.Pill(Currency.Gems, 40, 34),
            word.At(40, 200, 1000, 170).With(new GradientColorCycler { colors = [Palette.Saffron, Palette.Rose, Palette.Azure] }),
            new Icon(Icons.ChestRare).At(100, 460, 200, 200).With(new ChestLidAnticipation()),
            new Icon(Icons.Gift).At(440, 460, 200, 200).With(new PulseScale()),
            new Icon(Icons.SawCard).At(780, 460, 200, 200).With(new ContinuousRotate { degreesPerSecond = 90 }),
            new Icon(Icons.Gem).At(490, 1640, 100, 100)
                .With(new FlyingRewardDescriptionComponent { destinationName = Currency.Gems, clone = true }).With(reward));
        // The width of the ribbon lies along the y axis, so that axis must point away from the centre.
        scene.Add(new SceneObject("Orbit", at: new Vector3(0, -4.5f, 0))
        {
            new ContinuousRotate { degreesPerSecond = 200 },
            new SceneObject("Comet", at: new Vector3(0, 4, 0))
            {
                new Trail { colors = [Palette.Lamp, Palette.Coral, Palette.Violet.Fade(0)], widths = [0.6f, 0.05f] },
            },
        });
        return scene.With(GalleryStage.Does(Fly));

        void Fly() => reward.Play(() => scene.Later(1, Fly));
    }
}
