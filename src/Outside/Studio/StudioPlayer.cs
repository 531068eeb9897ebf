using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>The server's record of one player. Each feature has its own part, created on first use.</summary>
public sealed class StudioPlayer(string id, JsonObject record)
{
    /// <summary>The player's id, a whole number as text.</summary>
    public string Id => id;

    public JsonObject Record => record;

    /// <summary>How far the player has come. When two players are merged, devices keep the higher one.</summary>
    public int Rank
    {
        get => (int?)Progress["rank"] ?? 0;
        set => Progress["rank"] = value;
    }

    /// <summary>
    /// The part that a merge takes from one side or the other, and that is deleted when the player resets their progress.
    /// </summary>
    public JsonObject Progress => Part("progress");

    public JsonObject Part(string name) => (record[name] ??= new JsonObject()).AsObject();

    public JsonArray List(string name) => (record[name] ??= new JsonArray()).AsArray();
}
