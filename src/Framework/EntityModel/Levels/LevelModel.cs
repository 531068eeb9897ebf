using System.Globalization;

namespace Spindrift.Framework;

/// <summary>A level of the campaign. Its name is its number.</summary>
[GEModel("level")]
public sealed class LevelModel(int id, string name) : GEModel(id, name), IInGameModel
{
    /// <summary>Alternative content for one focus group.</summary>
    public sealed class LevelByFg
    {
        public string fg = "";
        public InGameDescription desc = new();
        public AssetReference? inGameReference;
    }

    sealed class Shared
    {
        public Action<LevelModel>? Completed;
    }

    /// <summary>The level's number, from 1, and the number under which its content is stored.</summary>
    public int levelNumber = id, realLevelNumber = id;

    /// <summary>Describes the content made for this level; without rings if there is none.</summary>
    public InGameDescription desc = new();

    /// <summary>Reference to the level's own content; null until it is first needed.</summary>
    public AssetReference? inGameReference;

    public List<LevelByFg> fgs = [];

    /// <summary>Chooses the level's content. Null until the game has loaded.</summary>
    public IInGameVariantProvider? selector;

    public LevelModel(int number) : this(number, number.ToString(CultureInfo.InvariantCulture)) { }

    /// <summary>Raised when any level is completed for the first time.</summary>
    public static event Action<LevelModel> CompleteLevelEvent
    {
        add => Game.Shared<Shared>().Completed += value;
        remove => Game.Shared<Shared>().Completed -= value;
    }

    public LevelModelUserData? UD => userData as LevelModelUserData;

    public int LevelNumber => levelNumber;

    public int Time => 0;

    public int Difficulty => 0;

    public bool IsCompleted => UD is { IsCompleted: true };

    /// <summary>The best result so far: the share of rings broken, from 0 to 100.</summary>
    public int ProgressPercent => UD?.ProgressPercent ?? 0;

    public int BreakedRings => UD?.BreakedRings ?? 0;

    /// <summary>Describes the content for this player's focus group.</summary>
    public InGameDescription? Description => selector?.Description(this);

    public bool HasRealAssetForCurrentVariant => Description is { rings: > 0 };

    public int BestRingsBroken(int totalRings) => (int)MathF.Round(ProgressPercent / 100f * totalRings);

    /// <summary>
    /// Records an attempt by the number of rings broken. Only the best one is kept, and a completed level does not change.
    /// </summary>
    public void TryToComplete(int progress, int totalRings)
    {
        if (IsCompleted) return;
        Resolver.Need<AbstractGEManager>().getUserDataManager().applayUDModifications(progress >= totalRings
            ? [ProgressPercentModification(100), CreateCompletionModification(true)]
            : [ProgressPercentModification(Math.Clamp((int)MathF.Round(progress * 100f / totalRings), 0, 100))]);
        if (IsCompleted) Events.Tell(Game.Shared<Shared>().Completed, this);
    }

    public void Complete() => TryToComplete(int.MaxValue, Math.Max(1, Description?.rings ?? 1));

    public UDModification ProgressPercentModification(int percent) => Setting(LevelModelUserData.PROGRESS_PERCENT, percent);

    public UDModification CreateCompletionModification(bool value) => Setting(LevelModelUserData.STATUS_NAME, value ? 1 : 0);

    UDModification Setting(string field, long value) => UDModification.createUDModification(typeof(LevelModel), Name, field, value, null);
}
