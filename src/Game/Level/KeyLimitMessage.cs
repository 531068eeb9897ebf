namespace Spindrift.Level;

/// <summary>A message below the HUD's keys that this run gives no more of them.</summary>
public sealed class KeyLimitMessage : Component, ILobbyBar
{
    readonly CanvasGroup _group = new() { Alpha = 0, BlocksTouches = false };

    public bool IsShown => _group.Alpha > 0;

    public void ShowMessage(bool show) => _group.Alpha = show ? 1 : 0;

    internal static SceneObject Build()
    {
        var message = new KeyLimitMessage();
        return Fonts.Label(32).Lifted().Says(align: TextAlign.Left).At(44, 436, 700, 40)
            .Key("key_limit_reached").With(message._group).With(message).With(new Aside(-Aside.Margin - 40, -58));
    }

    protected override void Wake() => Resolver.D!.Register<ILobbyBar>(this);
}
