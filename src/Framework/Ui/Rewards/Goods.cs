namespace Spindrift.Framework;

/// <summary>
/// Gives and shows rewards: <c>Goods.Give(button.Object, (Currency.Coins, 320), (Currency.Gems, 5))</c>. Icons burst out of the object and
/// fly to their counters, which count up on arrival. The flight survives the object and pauses; currencies without a visible counter do not
/// fly. Coroutines can yield the result to wait for the landing.
/// </summary>
public static class Goods
{
    const int MostIcons = 10;
    const float Flight = 1, Step = 0.05f;

    /// <summary>Waits until the counters have counted what has landed, for code that changes the screen.</summary>
    public static Wait Counted { get; } = Wait.Until(static () => !CountingViews.AreCounting);

    /// <summary>Credits the rewards at once, then shows their flight.</summary>
    public static Wait Give(SceneObject from, params ReadOnlySpan<(string Code, long Amount)> goods)
    {
        var landing = Fly(from, goods);
        Credit(goods);
        return landing;
    }

    /// <summary>
    /// For a source that may have been destroyed, such as the button of an ad: the rewards are credited, but nothing flies.
    /// </summary>
    public static void Give(Component from, params ReadOnlySpan<(string Code, long Amount)> goods)
    {
        if (from.IsOn) Fly(from.Object, goods);
        Credit(goods);
    }

    /// <summary>Only shows the flight, for rewards credited elsewhere: earlier or later in this frame, or during the flight.</summary>
    public static Wait Fly(SceneObject from, params ReadOnlySpan<(string Code, long Amount)> goods)
    {
        var icons = new Dictionary<string, int>();
        foreach (var (code, amount) in goods)
            if (amount > 0) icons[code] = (int)Math.Min(MostIcons, icons.GetValueOrDefault(code) + Math.Min(amount, MostIcons));
        ResourcesAnimation.Tween(FlightLayer.OnScreen(from), icons, MostIcons, Flight, Step);
        var end = Time.UnscaledNow + (icons.Count == 0 ? 0 : Flight + Step * (icons.Values.Max() - 1));
        return Wait.Until(() => Time.UnscaledNow >= end);
    }

    /// <summary>Shows the flight of all resources that a product grants.</summary>
    public static Wait Fly(SceneObject from, ProductModel product) =>
        Fly(from, product.ApplicableModificationsAvailable ? product.ApplicableModifications : product.modifications);

    public static Wait Fly(SceneObject from, IEnumerable<UDModification> modifications) => Fly(from, modifications
        .Where(static change => change is { field_name: ResourceUserData.valueFieldName, model_name_id: not null })
        .Select(static change => (change.model_name_id!, change.field_delta ?? 0))
        .ToArray().AsSpan());

    static void Credit(ReadOnlySpan<(string Code, long Amount)> goods)
    {
        foreach (var (code, amount) in goods) Resolver.Need<IGlobalVariables>().AddCurrency(code, amount, save: true);
    }
}
