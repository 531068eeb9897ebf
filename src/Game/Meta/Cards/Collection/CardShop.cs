namespace Spindrift.Meta;

/// <summary>Two buttons after the last card of the collection that sell one card or ten cards for gems.</summary>
public sealed class CardShop : Component
{
    public const int GemsOfCard = 20;

    readonly PushButton buyCard1 = BuyButton(), buyCard10 = BuyButton();
    readonly SceneObject _gap = new("Gap", Box.Fill());
    readonly int _columns;

    internal CardShop(Grid collection)
    {
        (_columns, buyCard1.Clicked, buyCard10.Clicked) = (collection.Columns, PressBuyCard1, PressBuyCard10);
        var (width, height) = (2 * collection.Cell.X + collection.Spacing.X, collection.Cell.Y / 2 - 22);
        collection.Object.Add([
            _gap,
            new SceneObject("Buy", Box.Fill())
            {
                buyCard1.At(6, 8, width - 6, height).Key("cards_buy_one", GemsOfCard),
                buyCard10.At(6, height + 36, width - 6, height).Key("cards_buy_ten", 10 * GemsOfCard),
            },
        ]);
        this.Follow(CheckBuyButtons).Currency(Currency.Gems);
    }

    static IGlobalVariables Purse => Resolver.Need<IGlobalVariables>();

    public void CheckBuyButtons() => (buyCard1.Interactable, buyCard10.Interactable) = (CanPay(1), CanPay(10));

    public void PressBuyCard1() => Buy(1, buyCard1);

    public void PressBuyCard10() => Buy(10, buyCard10);

    /// <summary>Moves the buttons behind the last card. Being two cells wide, they start a new line if only one is left.</summary>
    internal void StandBehind(int cards) => _gap.ActiveSelf = cards % _columns == _columns - 1;

    void Buy(int count, PushButton button)
    {
        if (!CanPay(count)) return;
        var cards = CardsManager.Instance!;
        Purse.SubtractCurrency(Currency.Gems, count * GemsOfCard, save: true);
        var prizes = cards.CalculateBoughtCards(count);
        cards.SaveCard();
        PowerupsCardView.Reveal(prizes, button.Object.Box!.OnScreen.Centre);
    }

    static bool CanPay(int count) => Purse.GetCurrency(Currency.Gems) >= count * GemsOfCard;

    static PushButton BuyButton() => new() { Tones = Tones.Buy, TextSize = 44, Breathes = true };
}
