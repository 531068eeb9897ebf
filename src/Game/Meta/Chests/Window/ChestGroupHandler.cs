using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// The chests of a window, in rows of three around the centre of its box. They are large until the first one is picked. Their prices update
/// with the player's keys.
/// </summary>
public sealed class ChestGroupHandler(IReadOnlyList<ChestOffer> chests) : Component
{
    const int InRow = 3;
    const float StepX = 350, StepY = 296;

    readonly List<SceneObject> _places = [];

    public IReadOnlyList<ChestGroupButton> m_chestButtons { get; } =
        [.. chests.Select(static (chest, i) => new ChestGroupButton(chest, i))];

    public string CurrencyKey => Currency.Keys;

    public bool HasFreeChests => m_chestButtons.Any(static chest => chest is { Offer.IsFree: true, IsOpened: false });

    /// <summary>The size of the chests before the first pick, compared with that beside the prizes.</summary>
    float Largest => (chests.Count <= InRow ? 300 : 240) / ChestGroupButton.Size;

    /// <summary>Makes room for the prizes.</summary>
    public void Shrink(float seconds) => Object.Count(Largest, 1, seconds, Arrange).Ease(Ease.SineInOut).Unscaled();

    protected override void Wake()
    {
        foreach (var (i, button) in m_chestButtons.Index())
        {
            var chest = button.In(Box.Of(280, 280));
            _places.Add(new SceneObject("Place", Box.Of(0, 0)) { chest });
            chest.ScaleTo(1, 0.35f).From(0).After(0.15f + 0.06f * i).Ease(Ease.BackOut).Unscaled();
        }
        Object.Add([.. _places]);
        Arrange(Largest);
        this.Follow(ShowPrices).Currency(CurrencyKey).Language();
    }

    void Arrange(float size)
    {
        var rows = (chests.Count + InRow - 1) / InRow;
        foreach (var (i, place) in _places.Index())
        {
            place.Scale = new Vector3(size);
            place.Box!.Place = new Vector2((i % InRow - 1) * StepX, ((rows - 1) / 2f - i / InRow) * StepY * size);
        }
    }

    void ShowPrices()
    {
        var keys = Resolver.Need<IGlobalVariables>().GetCurrency(CurrencyKey);
        foreach (var chest in m_chestButtons) chest.UpdateChestView(keys);
    }
}
