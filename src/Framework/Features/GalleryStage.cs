using System.Numerics;

namespace Spindrift.Framework;

/// <summary>What the gallery scenes of features are made of.</summary>
public static class GalleryStage
{
    /// <summary>Something on the reference canvas, in front of the sea.</summary>
    public static SceneObject Showing(params SceneObject[] content) => new("Gallery")
    {
        new SceneObject("Camera", at: new Vector3(0, -2, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("Sea") { new Backdrop() },
        new SceneObject("Canvas", Box.Fill())
        {
            new Canvas(), new SceneObject("Content", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight)) { content },
        },
    };

    /// <summary>A window that opens over something.</summary>
    public static SceneObject Window<T>(SceneObject behind, float after = 0) where T : UIDisplayWindow, new() =>
        Opening(behind, BehaviourMenuWindows.Show<T>, after);

    /// <summary>A place for popups and windows of any kind over something, and what opens the first.</summary>
    public static SceneObject Opening(SceneObject behind, Action open, float after = 0) => new("Window")
    {
        behind,
        PopupsFeature.Furnish(new SceneObject("Windows", Box.Fill())
        {
            new Canvas { Order = 20 }, new BehaviourMenuWindows(), Does(open, after),
        }),
    };

    /// <summary>Does one thing once its scene has started, or so many seconds later.</summary>
    public static Component Does(Action what, float after = 0) => new Deed(what, after);

    /// <summary>Does one thing as soon as it can be done.</summary>
    public static void When(Func<bool> isReady, Action then)
    {
        CoroutineRunner.Instance?.Run(Waiting());

        IEnumerator Waiting()
        {
            yield return Wait.Until(isReady);
            then();
        }
    }

    sealed class Deed(Action what, float after) : Component
    {
        protected override void Start() => Object.Later(after, what);
    }
}
