namespace Spindrift.Dormant;

/// <summary>Shows "…" instead of an empty price or "loading" until the store has reported the price.</summary>
public sealed class PriceLoadingGuard : Component
{
    const string Dots = "…";

    IText? priceText;
    string loading = "";
    bool waiting;

    public void Configure(IText text) => priceText = text;

    protected override void Enable() => (loading, waiting) = (Loc.Get("loading"), true);

    protected override void LateUpdate()
    {
        if (!waiting || !Life.Alive(priceText) || priceText.Text == Dots) return;
        waiting = string.IsNullOrEmpty(priceText.Text) || priceText.Text == loading;
        if (waiting) priceText.Text = Dots;
    }
}
