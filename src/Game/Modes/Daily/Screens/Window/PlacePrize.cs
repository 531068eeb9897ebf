namespace Spindrift.Modes;

/// <summary>
/// A place's reward in a small space: the chest, which shows the rest when pressed; otherwise the keys; otherwise a dash.
/// </summary>
sealed class PlacePrize : Component
{
    readonly Icon _chest = new();
    readonly Label _goods;
    readonly DailyMode _mode;
    readonly bool _namesTickets;
    InfinitePlaceReward? _reward;

    /// <param name="namesTickets">Whether to name tickets below the keys; the box must be high enough.</param>
    internal PlacePrize(DailyMode mode, Box box, float chestSize, float textSize, bool namesTickets = false)
    {
        (_mode, _goods, _namesTickets) = (mode, Fonts.Number(textSize).Says().Shrinks(22), namesTickets);
        _chest.TakesTouches = true;
        this.In(box, _chest.In(Box.Of(chestSize, chestSize)).Named("Chest").With(new Button(ShowRewardBlob)), _goods.In(Box.Fill()));
    }

    internal void Show(InfinitePlaceReward? reward)
    {
        _reward = reward;
        if (_chest.Object.ActiveSelf = reward is { HasChest: true }) _chest.Name = DailyArt.Chest(reward!.Chest);
        var goods = InfiniteFormat.BlobRewards(reward, _mode.Config).Take(_namesTickets ? 2 : 1).ToArray();
        (_goods.Text, _goods.Color) = _chest.Object.ActiveSelf ? ("", Palette.Lamp)
            : goods.Length == 0 ? (InfiniteFormat.Nothing, Palette.Abyss5)
            : (string.Join("\n", goods.Select(static good => DailyArt.Line([good]))), Palette.Lamp);
    }

    void ShowRewardBlob() => InfiniteRewardBlob.Show(_chest.Object, InfiniteFormat.BlobRewards(_reward, _mode.Config));
}
