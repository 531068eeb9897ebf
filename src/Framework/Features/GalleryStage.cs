using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Helpers for building the gallery scenes of features.</summary>
public static class GalleryStage
{
    /// <summary>Shows content on the reference canvas, in front of the sea.</summary>
    public static SceneObject Showing(params SceneObject[] content) => new("Gallery")
    {
        new SceneObject("Camera", at: new Vector3(0, -2, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("Sea") { new Backdrop() },
        new SceneObject("Canvas", Box.Fill())
        {
            new Canvas(), new SceneObject("Content", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight)) { content },
        },
    };

    /// <summary>Opens a window over some content.</summary>
    public static SceneObject Window<T>(SceneObject behind, float after = 0) where T : UIDisplayWindow, new() =>
        Opening(behind, BehaviourMenuWindows.Show<T>, after);

    /// <summary>Adds layers for windows and popups over some content, and opens the first one.</summary>
    public static SceneObject Opening(SceneObject behind, Action open, float after = 0) => new("Window")
    {
        behind,
        PopupsFeature.Furnish(new SceneObject("Windows", Box.Fill())
        {
            new Canvas { Order = 20 }, new BehaviourMenuWindows(), Does(open, after),
        }),
    };

    /// <summary>Runs an action when the scene has started, or some seconds later.</summary>
    public static Component Does(Action what, float after = 0) => new Deed(what, after);

    /// <summary>Runs an action as soon as a condition is true.</summary>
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
