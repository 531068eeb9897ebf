namespace Spindrift.Kit;

/// <summary>The numbers by which code and windows ask for sounds. The first four must not change.</summary>
public static class SoundNumber
{
    /// <summary>The ball hits a ring. Each further hit on the same ring sounds higher.</summary>
    public const int Hit = 0;

    /// <summary>The ball leaves a ring, or the ring breaks.</summary>
    public const int RingGone = 1;

    /// <summary>The ball is destroyed.</summary>
    public const int Death = 2;

    public const int Upgrade = 3;

    public const int LevelUp = 4, CardTaken = 5, Revive = 6;

    /// <summary>A chest opening, and then one chime for each prize, each higher than the one before.</summary>
    public const int Chest = 7, Prize = 8;

    public const int Coin = 9, Gem = 10;

    /// <summary>A press of a button, and of one that cannot be used at the moment.</summary>
    public const int Tap = 11, DullTap = 12;

    /// <summary>A wooden tick for each of the last seconds.</summary>
    public const int Tick = 13;

    /// <summary>The number of the first ability card's sound. The others follow in the order of the cards.</summary>
    public const int FirstAbility = 100;
}
