namespace Spindrift.Framework;

/// <summary>
/// The short way for rewards: <c>Goods.Give(button.Object, (Currency.Coins, 320), (Currency.Gems, 5))</c>. Icons burst out of the
/// object and fly to their counters, which wait and count up when they arrive. The flight outlives the object and the pause; what
/// has no counter on the screen does not fly. A routine may yield the result, to go on when all have landed.
/// </summary>
public static class Goods
{
    const int MostIcons = 10;
    const float Flight = 1, Step = 0.05f;

    /// <summary>Credits them at once, so nothing depends on the flight.</summary>
    public static Wait Give(SceneObject from, params ReadOnlySpan<(string Code, long Amount)> goods)
    {
        var landing = Fly(from, goods);
        Credit(goods);
        return landing;
    }

    /// <summary>For what may have gone meanwhile, such as the button of an ad: then nothing flies.</summary>
    public static void Give(Component from, params ReadOnlySpan<(string Code, long Amount)> goods)
    {
        if (from.IsOn) Fly(from.Object, goods);
        Credit(goods);
    }

    /// <summary>Only the show, for what somebody else credits: in this frame, before or after, or while it flies.</summary>
    public static Wait Fly(SceneObject from, params ReadOnlySpan<(string Code, long Amount)> goods)
    {
        var icons = new Dictionary<string, int>();
        foreach (var (code, amount) in goods)
            if (amount > 0) icons[code] = (int)Math.Min(MostIcons, icons.GetValueOrDefault(code) + Math.Min(amount, MostIcons));
        ResourcesAnimation.Tween(FlightLayer.OnScreen(from), icons, MostIcons, Flight, Step);
        var end = Time.UnscaledNow + (icons.Count == 0 ? 0 : Flight + Step * (icons.Values.Max() - 1));
        return Wait.Until(() => Time.UnscaledNow >= end);
    }

    /// <summary>The resources that a product adds.</summary>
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
