using System.Globalization;

namespace Spindrift.Framework;

/// <summary>The levels of the campaign in order. The player's current level is the first that is not completed.</summary>
public sealed class SimpleLevelManager : BaseLevelManager
{
    readonly LevelModel _stub = new(0, "stub");
    List<LevelModel> _levels = [];

    /// <summary>Index of the current level; the number of levels if all are completed.</summary>
    int _currentLevel = -1;

    public SimpleLevelManager(AbstractGEModelManager modelManager, AbstractGEUserDataManager udManager) : base(modelManager, udManager)
    {
        LevelModel.CompleteLevelEvent += _ => UpdateCurrentLevel();
        udManager.ModificationsFromServerSynced += _ => UpdateCurrentLevel();
    }

    public IReadOnlyList<LevelModel> Levels => _levels;

    /// <summary>The current level, from 1. It increases only when a level is completed, not with every run.</summary>
    public override int GetUserLevel() => _currentLevel + 1;

    public override int GetAmountAvailableLevels() => _levels.Count - _currentLevel;

    /// <summary>
    /// Returns a level by its index from 0, or the current one for a negative index. Beyond the last level it returns a stub without data.
    /// </summary>
    public LevelModel GetLevel(int id) => At(id < 0 ? _currentLevel : id) ?? _stub;

    public LevelModel? GetLevelByNumber(int number) =>
        At(number - 1) is { } level && level.levelNumber == number ? level : _levels.Find(other => other.levelNumber == number);

    /// <summary>The current level; null if all are completed.</summary>
    public LevelModel? GetLastAvailableLevel() => At(_currentLevel);

    protected override void OnManagersLoaded()
    {
        _levels = [.. modelManager.All<LevelModel>().OrderBy(level => int.Parse(level.Name, CultureInfo.InvariantCulture))];
        UpdateCurrentLevel();
    }

    LevelModel? At(int index) => index >= 0 && index < _levels.Count ? _levels[index] : null;

    void UpdateCurrentLevel()
    {
        var first = _levels.FindIndex(static level => !level.IsCompleted);
        _currentLevel = first < 0 ? _levels.Count : first;
        InvokeLevelChangedEvent();
    }
}
