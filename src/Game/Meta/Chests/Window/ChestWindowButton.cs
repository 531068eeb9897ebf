using System.Numerics;

namespace Spindrift.Meta;

/// <summary>A button at the bottom of the chest window. It is hidden at first and pops in later.</summary>
public abstract class ChestWindowButton(PushButton button) : Component
{
    public float m_showDuration = 0.35f;

    readonly CanvasGroup _cg = new() { Alpha = 0, BlocksTouches = false };

    public PushButton m_button => button;

    /// <summary>Whether the button is visible and accepts touches.</summary>
    public bool IsShown => _cg.BlocksTouches;

    public virtual void ShowButton()
    {
        Object.CancelTweens();
        Object.ScaleTo(Vector3.One, m_showDuration).From(0.5f).Ease(Ease.BackOut).Unscaled();
        _cg.Fade(visible: true, m_showDuration).Then(() => _cg.BlocksTouches = true);
    }

    public void HideButton()
    {
        Object.CancelTweens();
        _cg.BlocksTouches = false;
        _cg.Fade(visible: false);
    }

    protected override void Wake()
    {
        Object.Add(_cg);
        Object.Add(button.In(Box.Fill()));
    }
}
