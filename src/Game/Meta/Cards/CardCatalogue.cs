/*
 * Turns the list of abilities and the tuning into card configs, and hands them to the managers
 * that use them. CreateManagers calls Build, which runs Card for each ability, and Card fills its
 * parameters through Filled. The tuning is looked up by the names of abilities and figures, so a
 * name changed on one side must change on the other.
 */
namespace Spindrift.Meta;

/// <summary>The ability cards of the collection, made from <see cref="AbilityList"/> and the numbers of the tuning.</summary>
public static class CardCatalogue
{
    /// <summary>Creates the managers of the player's collection and of the offers in a run, on an object that outlives scenes.</summary>
    internal static UpgradeOfferManager CreateManagers(CardsTuning tuning)
    {
        var cards = new CardsManager
        {
            configCards = Build(tuning), m_coinsSprite = Sheet.Current.Find(Icons.Coin), m_gemSprite = Sheet.Current.Find(Icons.Gem),
        };
        var offers = new UpgradeOfferManager
        {
            _ballSlots = tuning.ballSlots, _trailSlots = tuning.trailSlots, _boostSlots = tuning.boostSlots,
        };
        var home = new SceneObject("Cards") { cards, offers };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
        return offers;
    }

    /// <summary>
    /// The id is the ability's position in the list. CardsManager uses it as an index into
    /// configCards and stores it in the saved deck, so reordering the list would turn saved cards
    /// into different ones.
    /// </summary>
    public static CardConfig[] Build(CardsTuning tuning) =>
        [.. AbilityList.All.Select((ability, id) => Card(id, ability, tuning.cards[ability.Name]))];

    static CardConfig Card(int id, AbilityRecord ability, CardTuning tuning)
    {
        return new CardConfig
        {
            cardID = id, cardName = ability.Name, cardSprite = Sheet.Current.Find(ability.Icon), cardSlot = ability.Slot,
            cardDefaultCount = tuning.copies, unlockLevel = tuning.unlockLevel,
            baseParam1 = Parameter(isBasic: true, 0), baseParam2 = Parameter(isBasic: true, 1), baseParam3 = Parameter(isBasic: true, 2),
            specParam1 = Parameter(isBasic: false, 0), specParam2 = Parameter(isBasic: false, 1), specParam3 = Parameter(isBasic: false, 2),
        };

        // Figures are matched by kind and index, not by their order; a place without a figure gets
        // a blank parameter.
        CardParameter Parameter(bool isBasic, int index) =>
            ability.Figures.FirstOrDefault(figure => figure.IsBasic == isBasic && figure.Index == index) is { } figure
                ? Filled(figure, tuning.figures[figure.Name])
                : new CardParameter();
    }

    /// <summary>
    /// The sign of the upgrade moves into changeType: -0.5 becomes 0.5 with SUBSTRACT, while zero
    /// counts as ADD. The lockLevel is 0 unless the numbers are a SpecialFigureTuning.
    /// </summary>
    static CardParameter Filled(AbilityFigure figure, FigureTuning numbers) => new()
    {
        name = figure.Name, parameterType = figure.Type, initialValue = numbers.value, upgradeValue = MathF.Abs(numbers.upgrade),
        changeType = numbers.upgrade < 0 ? ValueChangeType.SUBSTRACT : ValueChangeType.ADD,
        notBelow = figure.NotBelow, lockLevel = (numbers as SpecialFigureTuning)?.fromLevel ?? 0,
    };
}
