using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>All ability cards.</summary>
public static class AbilityList
{
    /// <summary>All ability cards. The index is the card's id, which is stored, so new cards go to the end.</summary>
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

    /// <summary>For each card id, a function that makes the ability for the ball.</summary>
    public static Func<SceneObject>[] Templates => Array.ConvertAll(All, static ability => ability.Make);

    /// <summary>The sound of each ability, by card id.</summary>
    public static (string Name, Func<Score> Write)[] Sounds => Array.ConvertAll(All, static ability => (ability.Name, ability.Sound));
}
