using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Moves a prize card to its place in the <see cref="PowerupsCardView"/>.</summary>
public sealed class PowerupsCard : Component
{
    public const int Places = 10;

    /// <summary>Seconds until the first card starts, and between two cards.</summary>
    const float First = 0.55f, Stagger = 0.3f;

    static readonly Vector2[] s_places =
    [
        new(-390, 400), new(-130, 400), new(130, 400), new(390, 400), new(-390, 65), new(-130, 65), new(130, 65), new(390, 65),
        new(-130, -270), new(130, -270),
    ];

    readonly ChestGroupPrizeCard _card = new();

    public void Hide()
    {
        StopRoutines();
        _card.HideCard();
    }

    /// <summary>Shows one of several cards at its place in the grid.</summary>
    public void SetViewAndFly(PrizeInformation prize, int cardIndex, Vector2 startPosition) =>
        Deal(prize, startPosition, ShowCardAnimation(cardIndex, s_places.ElementAtOrDefault(cardIndex), scale: 0.83f));

    /// <summary>Shows a single card, large and in the middle.</summary>
    public void SetViewAndFly(PrizeInformation prize, Vector2 startPosition) =>
        Deal(prize, startPosition, ShowCardAnimation(turn: 0, Vector2.Zero, scale: 1.5f));

    internal SceneObject Layout() => _card.Tile().With(this);

    void Deal(PrizeInformation prize, Vector2 from, IEnumerator flight)
    {
        Hide();
        _card.DrawView(prize);
        _card.ResetTransformation(from);
        Run(flight);
    }

    IEnumerator ShowCardAnimation(int turn, Vector2 end, float scale)
    {
        yield return Wait.RealSeconds(First + turn * Stagger);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        yield return _card.FlipOut(end, scale);
    }
}
