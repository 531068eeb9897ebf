namespace Spindrift.Campaign;

/// <summary>The levels of the campaign in their order. The player's own level is the first that is not completed.</summary>
public sealed class CampaignLevels : ILevelDataProvider
{
    readonly Saved<Stored> _saved = new("campaign_levels");
    readonly CampaignLevel[] _levels;

    public CampaignLevels(int totalLevels = 300)
    {
        _levels = new CampaignLevel[totalLevels];
        for (var i = 0; i < totalLevels; i++) _levels[i] = new CampaignLevel(i + 1, this);
        Read();
    }

    /// <summary>The player's level may have changed.</summary>
    public event Action? LevelChanged;

    public int TotalLevels => _levels.Length;

    /// <summary>Index from 0 of the player's own level; the number of levels once all are completed.</summary>
    public int CurrentLevelNumber { get; private set; }

    /// <summary>The level at an index from 0; below 0, or beyond the last, the player's own or the last one.</summary>
    public CampaignLevel GetLevel(int index) =>
        _levels[index >= 0 && index < _levels.Length ? index : Math.Min(CurrentLevelNumber, _levels.Length - 1)];

    internal void Store()
    {
        var stored = _saved.Data = new Stored();
        foreach (var level in _levels)
        {
            if (level.ProgressPercent == 0 && !level.IsCompleted) continue;
            stored.levels.Add(new() { number = level.LevelNumber, percent = level.ProgressPercent, isCompleted = level.IsCompleted });
        }
        _saved.Store();
        FindCurrent();
    }

    void Read()
    {
        foreach (var known in _saved.Data.levels)
        {
            if (known.number < 1 || known.number > _levels.Length) continue;
            var level = _levels[known.number - 1];
            (level.ProgressPercent, level.IsCompleted) = (known.percent, known.isCompleted);
        }
        FindCurrent();
    }

    void FindCurrent()
    {
        var first = Array.FindIndex(_levels, static level => !level.IsCompleted);
        CurrentLevelNumber = first < 0 ? _levels.Length : first;
        Events.Tell(LevelChanged);
    }

    sealed class Stored
    {
        public List<StoredLevel> levels = [];
    }

    sealed class StoredLevel
    {
        public int number, percent;
        public bool isCompleted;
    }
}
