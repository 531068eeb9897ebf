namespace Spindrift.LiveOps;

/// <summary>Base of the bonus popups. The manager opens one and passes it the model.</summary>
public abstract class BonusPopup : PlinthUIPopup
{
    readonly BonusManager _manager = Resolver.Need<BonusManager>();

    protected BonusPopup() => hidePopupEventHandler += _ => _manager.UnlockModelsUpdate(this);

    protected BonusModel? bonusModel { get; private set; }

    public virtual void Init(BonusModel bonusModel)
    {
        _manager.LockModelsUpdate(this);
        this.bonusModel = bonusModel;
    }
}
