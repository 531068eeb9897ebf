using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// What makes an ability a card. The record stands in the ability's class and has a line in <see cref="AbilityList"/>; the collection,
/// the offers of a run, the perk shop, the sounds and the gallery are made from it.
/// </summary>
/// <param name="name">The player's copies and levels are stored under it, and texts and numbers are found by it.</param>
public sealed class AbilityRecord(string name, string icon, UpgradeOfferCardSlot slot)
{
    /// <summary>A <see cref="CardConfig"/> has room for so many figures of each kind.</summary>
    const int MostFigures = 3;

    readonly List<AbilityFigure> _figures = [];

    /// <summary>The card's place in the list of abilities, which is stored.</summary>
    public int Id => Array.IndexOf(AbilityList.All, this);

    public string Name => name;

    public string Icon => icon;

    public UpgradeOfferCardSlot Slot => slot;

    /// <summary>The numbers of the card, in the order in which the class declares them.</summary>
    public IReadOnlyList<AbilityFigure> Figures => _figures;

    /// <summary>Makes the ability together with everything that it shows on the ball.</summary>
    public required Func<SceneObject> Make { get; init; }

    /// <summary>
    /// Several abilities may sound in the same second, so all are softer than what the ball itself does; those that answer every hit
    /// are hardly more than a colour of it.
    /// </summary>
    public required Func<Score> Sound { get; init; }

    public required PerkPrice Price { get; init; }

    /// <summary>What the ability achieved in a run is a time: it slows or freezes rings.</summary>
    public bool CountsSeconds { get; init; }

    /// <summary>Declares a figure that counts from the card's first level on.</summary>
    public AbilityFigure Basic(string figure, ParameterType type) => Declare(figure, type, isBasic: true);

    /// <summary>Declares a figure that waits for a level of the card.</summary>
    public AbilityFigure Special(string figure, ParameterType type) => Declare(figure, type, isBasic: false);

    AbilityFigure Declare(string figure, ParameterType type, bool isBasic)
    {
        var index = _figures.Count(other => other.IsBasic == isBasic);
        if (index == MostFigures) throw new InvalidOperationException($"{name} has no room for \"{figure}\"");
        _figures.Add(new AbilityFigure(figure, type, isBasic, index));
        return _figures[^1];
    }
}

/// <summary>A number of an ability card that upgrades change, such as its damage.</summary>
/// <param name="Name">Its entry in content/tuning/cards.json.</param>
/// <param name="Index">Its place among the basic or the special figures. The upgrades of a dungeon run are stored in this order.</param>
public sealed record AbilityFigure(string Name, ParameterType Type, bool IsBasic, int Index);

/// <summary>Which of the prices in content/parameters/parameters/dungeon-map.json a card has in the perk shop.</summary>
public enum PerkPrice
{
    /// <summary>The shop never offers it, because it is of no use in a dungeon.</summary>
    NotSold,
    Stats,
    Control,
    Strong,
}
