using System.Numerics;

namespace Spindrift.LiveOps;

/// <summary>A gift box that wobbles while closed, then rattles and throws off its lid.</summary>
/// <param name="colour">"Coral", "Azure" or "Violet".</param>
/// <param name="phase">Delay of the wobble in seconds, so that neighbouring boxes differ.</param>
public sealed class GiftBox(string colour, float phase = 0) : Component
{
    const float FidgetEvery = 1.8f, FidgetTime = 0.45f, LidTime = 0.55f;

    readonly Icon _lid = new("lid" + colour);
    readonly SceneObject _body = new("Body", Box.Fill());
    float _age, _rattled = -1;

    public bool IsOpen { get; private set; }

    /// <summary>Rattles harder and harder until the box is opened.</summary>
    public void Rattle() => _rattled = 0;

    public void Open()
    {
        if (IsOpen) return;
        IsOpen = true;
        _body.Angle = 0;
        _body.Box!.Place = Vector2.Zero;
        _body.ScaleTo(1, 0.4f).From(new Vector3(1.25f, 0.7f, 1)).Ease(Ease.BackOut).Unscaled();
        _lid.Object.Box.SlideTo(new Vector2(120, 420), LidTime).Ease(Ease.QuadOut).Unscaled();
        _lid.Object.TurnTo(-70, LidTime).Unscaled();
        _lid.FadeTo(0, LidTime / 2).After(LidTime / 2).Unscaled();
    }

    internal SceneObject Build(Box box)
    {
        _body.Add([new Icon("box" + colour).In(Box.Fill()), _lid.In(Box.Fill())]);
        return this.In(box, _body);
    }

    protected override void Update()
    {
        if (IsOpen) return;
        _age += Time.UnscaledDelta;
        if (_rattled >= 0)
        {
            _rattled += Time.UnscaledDelta;
            _body.Angle = MathF.Sin(_rattled * 70) * MathF.Min(11, 4 + 25 * _rattled);
            return;
        }
        var share = (_age + FidgetEvery - phase) % FidgetEvery / FidgetTime;
        var swing = share < 1 ? MathF.Sin(share * MathF.PI) : 0;
        _body.Angle = 6 * swing * MathF.Sin(share * 2 * MathF.Tau);
        _body.Box!.Place = new Vector2(0, 26 * swing);
    }
}
