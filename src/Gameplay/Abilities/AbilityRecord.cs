using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Describes an ability card. The record stands in the ability's class and has a line in <see cref="AbilityList"/>; the collection, the
/// offers of a run, the perk shop, the sounds and the gallery are made from it.
/// </summary>
/// <param name="name">The key for the player's copies and levels, which are stored, and for texts and numbers.</param>
public sealed class AbilityRecord(string name, string icon, UpgradeOfferCardSlot slot)
{
    /// <summary>The number of figures of each kind that a <see cref="CardConfig"/> has room for.</summary>
    const int MostFigures = 3;

    readonly List<AbilityFigure> _figures = [];

    /// <summary>The card's index in the list of abilities, which is stored.</summary>
    public int Id => Array.IndexOf(AbilityList.All, this);

    public string Name => name;

    public string Icon => icon;

    public UpgradeOfferCardSlot Slot => slot;

    /// <summary>The numbers of the card, in the order in which the class declares them.</summary>
    public IReadOnlyList<AbilityFigure> Figures => _figures;

    /// <summary>Makes the ability together with everything that it shows on the ball.</summary>
    public required Func<SceneObject> Make { get; init; }

    /// <summary>
    /// The ability's sound. Several may play in the same second, so all are softer than the sounds of the ball itself; those that answer
    /// every hit are barely audible.
    /// </summary>
    public required Func<Score> Sound { get; init; }

    public required PerkPrice Price { get; init; }

    /// <summary>Whether the ability's result in a run is a time, because it slows or freezes rings.</summary>
    public bool CountsSeconds { get; init; }

    /// <summary>Declares a figure that counts from the card's first level on.</summary>
    /// <param name="notBelow">Works out the time below which upgrades do not shorten the figure.</param>
    public AbilityFigure Basic(string figure, ParameterType type, Func<OfferCard, float>? notBelow = null) =>
        Declare(figure, type, isBasic: true, notBelow);

    /// <summary>Declares a figure that only counts from a certain level of the card on.</summary>
    public AbilityFigure Special(string figure, ParameterType type) => Declare(figure, type, isBasic: false);

    AbilityFigure Declare(string figure, ParameterType type, bool isBasic, Func<OfferCard, float>? notBelow = null)
    {
        var index = _figures.Count(other => other.IsBasic == isBasic);
        if (index == MostFigures) throw new InvalidOperationException($"{name} has no room for \"{figure}\"");
        _figures.Add(new AbilityFigure(figure, type, isBasic, index, notBelow));
        return _figures[^1];
    }
}

/// <summary>A number of an ability card that upgrades change, such as its damage.</summary>
/// <param name="Name">The key in content/tuning/cards.json.</param>
/// <param name="Index">The index among the basic or the special figures. The upgrades of a dungeon run are stored in this order.</param>
/// <param name="NotBelow">Works out the time below which upgrades do not shorten the figure, if it depends on others of the card.</param>
public sealed record AbilityFigure(string Name, ParameterType Type, bool IsBasic, int Index, Func<OfferCard, float>? NotBelow);

/// <summary>The price of a card in the perk shop, from content/parameters/parameters/dungeon-map.json.</summary>
public enum PerkPrice
{
    /// <summary>The shop never offers the card, because it is of no use in a dungeon.</summary>
    NotSold,
    Stats,
    Control,
    Strong,
}
