namespace Spindrift.LiveOps;

/// <summary>What the board showed last, from where its animation continues.</summary>
public sealed class SkyRaceAnimData(PersistentPrefsManager manager) : PersistentJsonData(manager, "skyRaceAnim")
{
    /// <summary>The last score shown in each row.</summary>
    public List<int> LastLevels { get => GetList<int>("lastLevels")!.Value ?? []; set => GetList<int>("lastLevels")!.Value = value; }

    /// <summary>The player's last place and progress shown; empty before the first win.</summary>
    public List<int> LastUserData { get => GetList<int>("lastUserData")!.Value ?? []; set => GetList<int>("lastUserData")!.Value = value; }
}

/// <summary>Provides the rows, in the order in which they are built, with the scores that they showed last.</summary>
public sealed class SkyRaceUserViewLastScoreProvider(BaseSkyRaceController controller)
{
    int curScoresIdx;

    public int GetLastUserScore(int newScore)
    {
        var (count, scores) = (controller.CurPlayersData.Length, controller.AnimData.LastLevels);
        if (curScoresIdx >= count) curScoresIdx = 0;
        if (scores.Count != count) scores = [.. new int[count]];
        (var last, scores[curScoresIdx]) = (scores[curScoresIdx], newScore);
        curScoresIdx++;
        controller.AnimData.LastLevels = scores;
        return last;
    }
}
