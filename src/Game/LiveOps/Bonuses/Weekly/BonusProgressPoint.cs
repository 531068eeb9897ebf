namespace Spindrift.LiveOps;

/// <summary>A mark on the progress bar: the number of claims needed, and above it the reward.</summary>
public sealed class BonusProgressPoint(int step) : Component
{
    const float Width = 148, Disc = 68;

    readonly RewardView _reward = new();
    readonly CanvasGroup _goods = new();
    readonly SceneObject received = new Icon(Icons.Check) { Color = Palette.MintHi }.At(29, 26, 90, 90);

    public int progressValue => step;

    public void UpdatePoint(int value) => (received.ActiveSelf, _goods.Alpha) = value >= step ? (true, 0.38f) : (false, 1);

    public void SetReward(ProductModel? product) => _reward.Value = product;

    /// <summary>Grants the reward within the call.</summary>
    public void ReceiveReward() => Resolver.Need<IRewardGiver>().Give(_reward.Value, () =>
    {
        if (IsDestroyed) return;
        UpdatePoint(step);
        received.PopIn().From(2);
    });

    /// <summary>Places the mark's disc around a point of the bar.</summary>
    internal SceneObject Build(float x, float y)
    {
        var goods = _reward.Stacks(Box.At(0, -12, Width, 184)).With(_goods);
        goods.Scale = new(0.82f, 0.82f, 1);
        return this.At(x - Width / 2, 0, Width, y + Disc / 2, goods, received,
            new TileFace { Paint = LoginCalendarDayView.Sea, Frame = Palette.Saffron, FrameWidth = 4, Radius = Disc / 2, Foot = 0 }
                .At((Width - Disc) / 2, y - Disc / 2, Disc, Disc, Fonts.Number(36, Palette.White).Says($"{step}").In(Box.Fill())));
    }
}
