namespace Spindrift.DebugTools;

/// <summary>Keys for testing: P gives coins, A gives a key, R removes one, I shows how many there are.</summary>
public sealed class KeyTest : Component
{
    protected override void Update()
    {
        var variables = Resolver.Need<IGlobalVariables>();
        if (Trial.Pressed('P')) ResourcesGiver.Cheating().AddCurrency(Currency.Coins, 40000, save: true);
        if (Trial.Pressed('R') && variables.GetCurrency(Currency.Keys) > 0)
            ResourcesGiver.Cheating().SubtractCurrency(Currency.Keys, 1, save: true);
        if (Trial.Pressed('A')) ResourcesGiver.Cheating().AddCurrency(Currency.Keys, 1, save: true);
        if (Trial.Pressed('I')) Log.Info($"Key count: {variables.GetCurrency(Currency.Keys)}");
    }
}

/// <summary>Keys for testing: L makes <see cref="m_setLevelNumber"/> the current level, I shows the current level, O gives gems.</summary>
public sealed class TestAnything : Component
{
    public int m_setLevelNumber = 1, m_gemAdd = 10;

    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    protected override void Start() => m_setLevelNumber = Variables.GetCampaignRunsCount() + 1;

    protected override void Update()
    {
        if (Trial.Pressed('L')) SetLevel(m_setLevelNumber - 1);
        if (Trial.Pressed('I'))
            Log.Info($"Level information: Number = {Variables.GetCampaignRunsCount()}. Key = {Variables.GetCommonLevelKey(0)}");
        if (Trial.Pressed('O')) ResourcesGiver.Cheating().AddCurrency(Currency.Gems, m_gemAdd, save: true);
    }

    static void SetLevel(int index)
    {
        Variables.SetCurrentLevel($"LVL{index}", save: true);
        Variables.SetCommonWorldKeys("W1", $"LVL{index}", index, save: true);
        Log.Info($"Level number changed to '{index + 1}'. Please restart the game.");
    }
}

/// <summary>Key for testing: X logs the number of campaign runs.</summary>
public sealed class TestAttempt : Component
{
    protected override void Update()
    {
        if (Trial.Pressed('X')) Log.Info($"{Resolver.Need<IGlobalVariables>().GetCampaignRunsCount()}");
    }
}
