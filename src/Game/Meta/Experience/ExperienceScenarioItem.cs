namespace Spindrift.Meta;

/// <summary>
/// A step of the lobby that opens the levels while one can be claimed. If none is claimed, it waits until the next visit.
/// </summary>
public sealed class ExperienceScenarioItem : AbstractScenarioItem
{
    public string popupName = nameof(ExperienceMainPopup);

    readonly ExperienceController? controller = Resolver.Find<ExperienceController>();
    bool isRemovable;

    public override bool IsRemovable => isRemovable;

    public override bool IsPopupScenario => true;

    public override bool CheckCondition() =>
        controller != null && Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel() >= controller.ShowPopupFrom;

    public override void Execute()
    {
        var before = controller!.CurrentLvl;
        if (controller is { Enabled: true, IsLvlUpAvailable: true })
            Resolver.Need<IPopupManager>().OpenPopup(popupName, PopupClosedCallback: _ => Finish());
        else Finish();

        void Finish()
        {
            isRemovable = controller.CurrentLvl == before;
            FinishExecute();
        }
    }
}
