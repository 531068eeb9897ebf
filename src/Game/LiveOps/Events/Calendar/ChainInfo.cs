namespace Spindrift.LiveOps;

/// <summary>An event that starts after the previous one in the chain, or at a level.</summary>
/// <param name="cooldown">Seconds to wait before it starts.</param>
/// <param name="duration">Length in seconds.</param>
public sealed record ChainInfo(string name = "", int cooldown = -1, int duration = -1, int level = -1)
{
    public static ChainInfo Create(GameParametersCollection data) => data.HasKey("name") && data.HasKey("cooldown")
        ? new(data.GetString("name", ""), data.GetInt("cooldown", -1), data.GetInt("duration", -1), data.GetInt("level", -1))
        : throw new ArgumentException("It needs a name and a cooldown");
}
