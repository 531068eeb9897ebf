using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>All ability cards, a line for each.</summary>
public static class AbilityList
{
    /// <summary>The place in the list is the id of the card, which is stored: a new one goes to the end.</summary>
    public static AbilityRecord[] All { get; } =
    [
        PowerAbility.Record,
        IncomeAbility.Record,
        LearningAbility.Record,
        ShockwaveAbility.Record,
        SawAbility.Record,
        BombAbility.Record,
        ChainLightningAbility.Record,
        BounceAbility.Record,
        BurnAbility.Record,
        SlowAbility.Record,
        ShurikenAbility.Record,
        FrostAbility.Record,
        RayAbility.Record,
    ];

    /// <summary>What the ball gets when a card is taken, by the id of the card.</summary>
    public static Func<SceneObject>[] Templates => Array.ConvertAll(All, static ability => ability.Make);

    /// <summary>What the abilities sound like, by the id of the card.</summary>
    public static (string Name, Func<Score> Write)[] Sounds => Array.ConvertAll(All, static ability => (ability.Name, ability.Sound));
}
