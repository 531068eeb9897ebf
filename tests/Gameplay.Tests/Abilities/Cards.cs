/*
 * Builds upgrade cards for ability tests and drives a Play with them: Take hands a card to the
 * run, Touch gives a ball a contact with the current ring, and Lost reads back what the rings paid
 * for it. The ids are indexes into AbilityList.All, which supplies the slot, so they must follow
 * its order.
 */
using System.Numerics;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

/// <summary>Cards with plain numbers: 1 for whatever a test does not care about.</summary>
static class Cards
{
    public const int Power = 0, Income = 1, Learning = 2, Shockwave = 3, Saw = 4, Bomb = 5, Lightning = 6, Bounce = 7, Burn = 8, Slow = 9,
        Shuriken = 10, Frost = 11, Beam = 12;

    /// <summary>
    /// Short arrays are allowed: two basic numbers leave baseParam3 an empty CardParameter, while
    /// the upgrade arrays hold one zero for each number given.
    /// </summary>
    public static OfferCard Card(int id, float[] basic, params float[] special) => new()
    {
        cardConfig = new CardConfig
        {
            cardID = id, cardName = $"Card {id}",
            cardSlot = AbilityList.All[id].Slot,
            baseParam1 = Parameter(basic, 0), baseParam2 = Parameter(basic, 1), baseParam3 = Parameter(basic, 2),
            specParam1 = Parameter(special, 0), specParam2 = Parameter(special, 1),
        },
        cardUpgradeBase = new float[basic.Length], cardUpgradeSpec = new float[special.Length],
    };

    /// <summary>Gives the player's ball the card.</summary>
    public static OfferCard Take(this Play play, int id, float[] basic, params float[] special)
    {
        var card = Card(id, basic, special);
        play.Run.AddCardAbility(card);
        return card;
    }

    /// <summary>The ball touches the current ring at its top.</summary>
    public static void Touch(this Play play, PlayerController? ball = null)
    {
        // The contact is made by hand, so it also arrives while Play.Hold keeps the body out of
        // the simulation.
        var ring = play.Run.Rings[play.Run.CurrentRingID];
        (ball ?? play.Ball).ContactEntered(new Contact(ring.Object.Get<EdgeCollider>()!, new Vector2(0, ring.Scale), -Vector2.UnitY));
    }

    /// <summary>What each ring has lost.</summary>
    public static double[] Lost(this Play play) => [.. play.Run.Rings.Select(ring => Math.Round(ring.HP_MAX - ring.HP, 3))];

    static CardParameter Parameter(float[] numbers, int index) => index >= numbers.Length ? new CardParameter()
        : new CardParameter { name = "Number", initialValue = numbers[index], upgradeValue = 1 };
}
