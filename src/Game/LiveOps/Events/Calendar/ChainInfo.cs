namespace Spindrift.LiveOps;

/// <summary>An event that begins after the one before it, or at a level.</summary>
/// <param name="cooldown">Seconds before it.</param>
/// <param name="duration">Seconds.</param>
public sealed record ChainInfo(string name = "", int cooldown = -1, int duration = -1, int level = -1)
{
    public static ChainInfo Create(GameParametersCollection data) => data.HasKey("name") && data.HasKey("cooldown")
        ? new(data.GetString("name", ""), data.GetInt("cooldown", -1), data.GetInt("duration", -1), data.GetInt("level", -1))
        : throw new ArgumentException("It needs a name and a cooldown");
}
