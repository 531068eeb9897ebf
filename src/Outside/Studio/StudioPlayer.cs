using System.Text.Json.Nodes;

namespace Spindrift.Outside;

/// <summary>What the server keeps of one player. Each feature has a part of its own, which is made when it is first asked for.</summary>
public sealed class StudioPlayer(string id, JsonObject record)
{
    /// <summary>A whole number.</summary>
    public string Id => id;

    public JsonObject Record => record;

    /// <summary>How far the player has come. Of two that are to become one, devices keep the higher.</summary>
    public int Rank
    {
        get => (int?)Progress["rank"] ?? 0;
        set => Progress["rank"] = value;
    }

    /// <summary>What a merge takes from one side or the other, and what goes when the player wipes the progress.</summary>
    public JsonObject Progress => Part("progress");

    public JsonObject Part(string name) => (record[name] ??= new JsonObject()).AsObject();

    public JsonArray List(string name) => (record[name] ??= new JsonArray()).AsArray();
}
