namespace Spindrift.Dormant;

/// <summary>Each time it is switched on it brings its buttons up, one after the other, until one has an ad.</summary>
public sealed class RewardedAdButtonGroup : Component
{
    public RewardedAdButton?[] buttons = [];

    /// <summary>They run side by side before the first time, and may add buttons.</summary>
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
