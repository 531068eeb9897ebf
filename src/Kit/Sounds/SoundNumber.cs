namespace Spindrift.Kit;

/// <summary>The sounds that code and windows ask for by number. The first four are fixed by those who play them.</summary>
public static class SoundNumber
{
    /// <summary>The ball hits a ring. Each hit on the same ring sounds higher.</summary>
    public const int Hit = 0;

    /// <summary>The ball leaves a ring, or the ring breaks.</summary>
    public const int RingGone = 1;

    /// <summary>The ball is destroyed.</summary>
    public const int Death = 2;

    public const int Upgrade = 3;

    public const int LevelUp = 4, CardTaken = 5, Revive = 6;

    /// <summary>A chest's latch and lid; then one chime for each prize, each higher than the one before.</summary>
    public const int Chest = 7, Prize = 8;

    public const int Coin = 9, Gem = 10;

    /// <summary>A button, and one that cannot be used now.</summary>
    public const int Tap = 11, DullTap = 12;

    /// <summary>What the ability cards do, in the order of the cards.</summary>
    public const int FirstAbility = 100;
}
