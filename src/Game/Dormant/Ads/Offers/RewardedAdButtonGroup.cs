namespace Spindrift.Dormant;

/// <summary>Initializes its buttons one after the other until one has an ad, each time it is enabled.</summary>
public sealed class RewardedAdButtonGroup : Component
{
    public RewardedAdButton?[] buttons = [];

    /// <summary>Actions that may add buttons. They run once, side by side, before the first use.</summary>
    public List<AbstractAsyncAction> buttonLoaders = [];

    readonly List<RewardedAdButton> _buttonList = [];
    bool _loaded;

    public IEnumerable<RewardedAdButton?> AllButtons => buttons.Concat(_buttonList);

    public void AddRewardedAdButton(RewardedAdButton button) => _buttonList.Add(button);

    protected override void Enable() => Run(BringUp());

    IEnumerator BringUp()
    {
        if (!_loaded) yield return this.WaitAll(buttonLoaders, static loader => loader.Do());
        _loaded = true;
        foreach (var button in AllButtons.ToArray())
        {
            if (!Life.Alive(button)) continue;
            yield return button.Initialize();
            if (button.CanBeClicked) yield break;
        }
    }
}
