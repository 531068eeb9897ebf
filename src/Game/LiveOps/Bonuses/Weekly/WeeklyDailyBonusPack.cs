namespace Spindrift.LiveOps;

/// <summary>The weekly bonus without its progress bar, for use in another screen. Hidden if the player has no weekly bonus.</summary>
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
