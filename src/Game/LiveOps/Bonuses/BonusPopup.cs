namespace Spindrift.LiveOps;

/// <summary>The popup of a kind of bonus. The manager opens it and hands it the model.</summary>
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
