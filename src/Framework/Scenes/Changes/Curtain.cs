namespace Spindrift.Framework;

/// <summary>
/// The empty sea, which covers one scene and then reveals the next. While it is closing or closed, it takes all touches and keys.
/// </summary>
sealed class Curtain : Component, IBackReceiver
{
    const float ClosesIn = 0.12f, OpensIn = 0.2f;

    readonly CanvasGroup _group = new() { Alpha = 0 };
    Routine? _opening;

    internal static Curtain Hang(SceneObject parent)
    {
        var curtain = new Curtain();
        parent.Add(new SceneObject("Curtain", Box.Fill(), active: false)
        {
            new Canvas { Order = 90 }, curtain._group, curtain,
            new Backdrop().In(Box.On(0.5f, 0.5f, 0, 0)), new Image { Color = Color.Clear }.In(Box.Fill()),
        });
        return curtain;
    }

    internal IEnumerator Close()
    {
        _opening?.Stop();
        Object.ActiveSelf = _group.BlocksTouches = true;
        BackKey.Add(this);
        AudioManager.Instance?.SoundController.Play(SoundNames.CurtainClose);
        return UIDisplayElement.Fade(_group, 1, ClosesIn);
    }

    /// <summary>Reveals the scene, which can be used at once.</summary>
    internal void Open()
    {
        if (!IsOn) return;
        _group.BlocksTouches = false;
        BackKey.Remove(this);
        AudioManager.Instance?.SoundController.Play(SoundNames.CurtainOpen);
        _opening = Run(Opening());
    }

    bool IBackReceiver.Back() => true;

    IEnumerator Opening()
    {
        yield return UIDisplayElement.Fade(_group, 0, OpensIn);
        Object.ActiveSelf = false;
    }
}
