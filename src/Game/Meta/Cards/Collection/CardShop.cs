/*
 * Sells cards for gems from within the collection's own grid. The constructor places both buttons
 * there and follows the gem balance, so that CheckBuyButtons enables each button only while its
 * price can be paid. A press leads to Buy, which takes the gems, draws the prizes, saves the cards
 * and only then starts the reveal.
 */
namespace Spindrift.Meta;

/// <summary>Two buttons after the last card of the collection that sell one card or ten cards for gems.</summary>
public sealed class CardShop : Component
{
    public const int GemsOfCard = 20;

    readonly PushButton buyCard1 = BuyButton(), buyCard10 = BuyButton();

    internal CardShop(Grid collection)
    {
        (buyCard1.Clicked, buyCard10.Clicked) = (PressBuyCard1, PressBuyCard10);
        // The height leaves room for both offsets below: in a cell 280 high each button gets 118,
        // so they span 8 to 126 and 154 to 272.
        var (width, height) = (2 * collection.Cell.X + collection.Spacing.X, collection.Cell.Y / 2 - 22);
        // Being two cells wide, the buttons start a new line if only one is left.
        if (collection.Object.Children.Count % collection.Columns == collection.Columns - 1)
            collection.Object.Add(new SceneObject("Gap", Box.Fill()));
        collection.Object.Add(new SceneObject("Buy", Box.Fill())
        {
            buyCard1.At(6, 8, width - 6, height).Key("cards_buy_one", GemsOfCard),
            buyCard10.At(6, height + 36, width - 6, height).Key("cards_buy_ten", 10 * GemsOfCard),
        });
        this.Follow(CheckBuyButtons).Currency(Currency.Gems);
    }

    static IGlobalVariables Purse => Resolver.Need<IGlobalVariables>();

    public void CheckBuyButtons() => (buyCard1.Interactable, buyCard10.Interactable) = (CanPay(1), CanPay(10));

    public void PressBuyCard1() => Buy(1, buyCard1);

    public void PressBuyCard10() => Buy(10, buyCard10);

    void Buy(int count, PushButton button)
    {
        // The press methods are public and also run without a click, as in the gallery, so the
        // disabled button alone does not guard the price.
        if (!CanPay(count)) return;
        var cards = CardsManager.Instance!;
        Purse.For("cards").SubtractCurrency(Currency.Gems, count * GemsOfCard, save: true);
        var prizes = cards.CalculateBoughtCards(count);
        cards.SaveCard();
        PowerupsCardView.Reveal(prizes, button.Object.Box!.OnScreen.Centre);
    }

    static bool CanPay(int count) => Purse.GetCurrency(Currency.Gems) >= count * GemsOfCard;

    static PushButton BuyButton() => new() { Tones = Tones.Buy, TextSize = 44, Breathes = true };
}
