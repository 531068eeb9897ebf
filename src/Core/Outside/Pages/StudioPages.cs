namespace Spindrift.Core;

/// <summary>The addresses of the studio's pages.</summary>
public static class StudioPages
{
    public const string Privacy = "https://spindrift.example/privacy", Terms = "https://spindrift.example/terms";

    /// <summary>The game's page in the store.</summary>
    public const string Store = "https://spindrift.example/store";
}
