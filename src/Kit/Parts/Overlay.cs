using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// A panel in front of the whole game, including the loading screen, for what is not part of the game itself, such
/// as a consent form. It belongs to no scene and no queue of popups, and takes every touch and the back key.
/// </summary>
/// <param name="order">The order of its canvas.</param>
public abstract class Overlay(int order) : Component, IBackReceiver
{
    /// <summary>Called once when the panel closes, also when it is destroyed from outside, but not when the game ends.</summary>
    public Action? Dismissed;

    readonly CanvasGroup _group = new();
    SceneObject? _panel;

    protected bool IsDismissed { get; private set; }

    /// <summary>Makes the complete tree of the panel, to be added to a scene.</summary>
    public SceneObject Build() => new(GetType().Name, Box.Fill())
    {
        new Canvas { Order = order }, _group, Behind(), (_panel = Layout()), this,
    };

    public void Open()
    {
        var root = Build();
        root.OutlivesScenes = true;
        Game.Current.Root.Add(root);
    }

    /// <summary>Fades out and destroys the panel.</summary>
    public void Dismiss()
    {
        if (IsDismissed) return;
        _group.BlocksTouches = false;
        _group.Fade(visible: false).Then(Object.Destroy);
        End();
    }

    bool IBackReceiver.Back()
    {
        if (!IsDismissed) Back();
        return true;
    }

    protected abstract SceneObject Layout();

    protected virtual SceneObject Behind() => new DimFace().In(Box.Fill());

    protected virtual void Back() => Dismiss();

    protected override void Enable()
    {
        BackKey.Add(this);
        _group.Alpha = 0;
        _group.Fade(visible: true);
        _panel!.PopIn();
    }

    protected override void Disable() => BackKey.Remove(this);

    protected override void Destroyed()
    {
        if (!IsDismissed && !Game.IsQuitting) End();
    }

    void End()
    {
        IsDismissed = true;
        Events.Tell(Dismissed);
    }
}
