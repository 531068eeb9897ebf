namespace Spindrift.LiveOps;

/// <summary>The calendar of consecutive days. Its button opens the popup, also by itself.</summary>
public sealed class DailyBonusController : BonusController
{
    public override string TypeName => DailyBonusModel.Kind;

    public override bool IsBonusAvailable => UserData is { IsAvailable: true };

    public override BonusModel GetModel(GameParametersCollection parameters) => new DailyBonusModel(parameters);

    protected override void UpdateButtonState()
    {
        if (IsBonusAvailable) base.UpdateButtonState();
    }
}
