namespace Spindrift.Dormant;

/// <summary>Highlights a button if the scene opens with enough coins, until the player spends some.</summary>
public sealed class CoinsAnimPlay : Component
{
    public Tweener? _tweenObject;
    public SceneObject? notifyButton, standartButton;
    public int _minResourceAmount;

    long _seen;
    bool _notifies;

    static long Coins => Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Coins);

    public void ShowNotify()
    {
        Show(notifies: true);
        _tweenObject?.PlayForward();
    }

    /// <summary>Ends the highlight if there are fewer coins than before.</summary>
    public void ShowStandart(long prevValue)
    {
        if (Coins < prevValue) Show(notifies: false);
    }

    protected override void Start()
    {
        if (_tweenObject is null || notifyButton is null) return;
        if (Coins >= _minResourceAmount) ShowNotify();
        else Show(notifies: false);
    }

    protected override void Update()
    {
        if (!_notifies) return;
        ShowStandart(_seen);
        _seen = Coins;
    }

    void Show(bool notifies)
    {
        (_notifies, _seen) = (notifies, Coins);
        _tweenObject?.Enabled = notifies;
        notifyButton?.ActiveSelf = notifies;
        standartButton?.ActiveSelf = true;
    }
}
