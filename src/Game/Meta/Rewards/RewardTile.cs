using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>A resource on a prize card that fits a slot of <see cref="RewardCards"/>. Face up until <see cref="Deal"/> runs.</summary>
public sealed class RewardTile : Component
{
    const float Scale = RewardCards.Width / ChestGroupPrizeCard.Width;

    readonly ChestGroupPrizeCard _card = new();
    string _code = "";

    public static ResourceViewFactoryMap Map() => ResourceViews.Map(static (code, view) => new RewardTile { _code = code }.Build(view));

    /// <summary>Hides the card for a number of seconds, and then turns it over in its place.</summary>
    public IEnumerator Deal(float delay)
    {
        _card.HideCard();
        for (var left = delay; left > 0; left -= Time.UnscaledDelta) yield return null;
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        yield return _card.FlipOut(default, Scale);
    }

    /// <summary>Lets icons fly from the card to their counter. Unlimited time has no icons.</summary>
    public void Burst() =>
        Goods.Fly(Object, (_code, Object.Get<ResourceView>() is { useLabelTemplate: false } view ? view.ResourceCount : 0));

    SceneObject Build(PlinthUIResourceView view)
    {
        var tile = this.In(Box.Of(RewardCards.Width, RewardCards.Height), _card.Tile());
        view.countText = _card.DrawPlain(CurrencyIcons.Of(_code));
        _card.MoveCard(default, turn: 0, tilt: 0, Scale, alpha: 1);
        return tile.With(view).With(new CanvasGroup()).With(new ContainerRewardItem { clone = false })
            .With(new FlyingRewardDescriptionComponent { destinationName = _code, presetName = FlightPresets.Card });
    }
}
