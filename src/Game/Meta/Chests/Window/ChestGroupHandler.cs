namespace Spindrift.Meta;

/// <summary>The chests of a window, in rows of three around the centre of its box. Their prices update with the player's keys.</summary>
public sealed class ChestGroupHandler(IReadOnlyList<ChestOffer> chests) : Component
{
    const int InRow = 3;
    const float StepX = 350, StepY = 296;

    public IReadOnlyList<ChestGroupButton> m_chestButtons { get; } = [.. chests.Select(static chest => new ChestGroupButton(chest))];

    public string CurrencyKey => Currency.Keys;

    public bool HasFreeChests => m_chestButtons.Any(static chest => chest is { Offer.IsFree: true, IsOpened: false });

    protected override void Wake()
    {
        var rows = (chests.Count + InRow - 1) / InRow;
        for (var i = 0; i < chests.Count; i++)
        {
            var (x, y) = ((i % InRow - 1) * StepX, ((rows - 1) / 2f - i / InRow) * StepY);
            var chest = m_chestButtons[i].In(Box.On(0.5f, 0.5f, 280, 280, x, y));
            Object.Add(chest);
            chest.ScaleTo(1, 0.35f).From(0).After(0.15f + 0.06f * i).Ease(Ease.BackOut).Unscaled();
        }
        this.Follow(ShowPrices).Currency(CurrencyKey).Language();
    }

    void ShowPrices()
    {
        var keys = Resolver.Need<IGlobalVariables>().GetCurrency(CurrencyKey);
        foreach (var chest in m_chestButtons) chest.UpdateChestView(keys);
    }
}
