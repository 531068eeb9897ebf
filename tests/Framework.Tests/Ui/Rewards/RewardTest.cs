/*
 * Sets up what the reward tests share: a household with its running game, the rewards feature and
 * a canvas. The household is a field initialiser, so it exists before the constructor starts the
 * feature, and disposing the test disposes it. Derived tests put counters on the canvas, credit
 * the purse and read the freezer, which they look up anew through Resolver on each use.
 */
using System.Numerics;

namespace Spindrift.Tests;

/// <summary>A small economy, all that flies, and a canvas. The resources are "gold", "gems", "tokens" and "life".</summary>
public abstract class RewardTest : IDisposable
{
    private protected readonly Household Home = new();

    protected RewardTest()
    {
        var feature = new RewardsFeature();
        feature.Init();
        feature.AfterPlayer();
        Canvas = Game.Add(new SceneObject("Canvas", Box.Fill()) { new Canvas() });
    }

    protected SceneObject Canvas { get; }

    private protected TestGame Game => Home.Game;

    protected static IUIFreezeResourceController Freezer => Resolver.Need<IUIFreezeResourceController>();

    protected static FlyingRewardParametersPresetsContainer Presets => Resolver.Need<FlyingRewardParametersPresetsContainer>();

    public void Dispose()
    {
        Home.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Routine Run(IEnumerator steps) => CoroutineRunner.ImmortalInstance!.Run(steps);

    /// <summary>
    /// The name must be a known resource, because a missing representation would be dereferenced.
    /// </summary>
    protected static bool IsFrozen(string name) => Freezer.GetRepresentation(name)!.IsFreezed;

    protected static void AssertNear(Vector3 expected, Vector3 actual, float within = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} is not {expected}");

    protected SceneObject Add(SceneObject o)
    {
        Canvas.Add(o);
        return o;
    }

    /// <summary>A counter at the top, by its text.</summary>
    protected Counter Pill(string name) => Add(UITrackingResourceView.Pill(name, 40, 40)).Get<Counter>()!;

    /// <summary>
    /// Asserting the result makes a refused credit fail here instead of in a later check.
    /// </summary>
    protected void Credit(string name, long amount) => Assert.True(Home.Purse.IncreaseResourceValue(name, amount));

    /// <summary>
    /// The optional component is placed on the new scene's root, so it wakes with that scene. Three
    /// frames are played before returning.
    /// </summary>
    protected void ChangeScene(Component? waking = null)
    {
        Game.Game.Scenes.Register("Next", () => waking is null ? new SceneObject("Next") : new SceneObject("Next") { waking });
        Game.Game.Scenes.Load("Next");
        Game.Step(3);
    }
}
