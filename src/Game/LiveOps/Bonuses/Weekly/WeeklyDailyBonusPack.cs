namespace Spindrift.LiveOps;

/// <summary>The week without its bar, to stand inside another screen. It goes away for a player who has no weekly bonus.</summary>
public sealed class WeeklyDailyBonusPack : Component
{
    readonly WeeklyBonusModel? bonusModel = Resolver.Find<BonusManager>()?.GetBonusModel(WeeklyBonusModel.Kind) as WeeklyBonusModel;
    readonly WeeklyBonusRow _row;

    public WeeklyDailyBonusPack() => _row = new WeeklyBonusRow(OnClaimClicked);

    public SceneObject Build() => _row.Build().With(this);

    public void OnClaimClicked()
    {
        if (bonusModel != null) _row.Claim(bonusModel, shown: null);
    }

    protected override void Enable()
    {
        if (bonusModel is null) Object.Destroy();
        else _row.Show(bonusModel);
    }
}
