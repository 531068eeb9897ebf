namespace Spindrift.LiveOps;

/// <summary>
/// A race against four rivals, of whom three arrive after 30, 45 and 60 hours. An hour of play a day wins, half an hour comes third.
/// </summary>
public sealed class WeekendSkyRaceController : BaseSkyRaceController
{
    static readonly int[] s_minutesForAStep = [180, 270, 360, 480];

    public WeekendSkyRaceController() => maxEventLvlsProgress = 10;

    public override int GetAmountOfBots() => s_minutesForAStep.Length;

    protected override AbstractBotBehaviour GetBotBehaviour(int index, SkyRacePlayerData data) =>
        new ConstantIntervalBotBehaviour(s_minutesForAStep[index] * TimeUtils.MINUTE_SECONDS);
}
