using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Shown before a level is given up: the points that a win would still earn, and those of the next attempt.</summary>
public sealed class BattlePassEventMovesEndPopup : SinglePlayerEventStartPopup
{
    readonly Label currentReward = Fonts.Number(84, Palette.White).Lifted().Says();
    readonly Label nextReward = Fonts.Number(84, Palette.Foam).Lifted().Says();

    public BattlePassEventMovesEndPopup() => playShowSound = false;

    internal static PathAndBundleNamePair PanelLink => Bundled.Link(BattlePassFeature.BundleName, "BattlePassPrelose");

    protected override bool IsFullScreen => true;

    public override void ObjectiveInit(params object?[]? objects)
    {
        base.ObjectiveInit(objects);
        if (singleEvent is BattlePassEvent pass) (currentReward.Text, nextReward.Text) = ($"{pass.PrevReward}", $"{pass.ScoreReward}");
    }

    /// <summary>The contents as a panel for another screen. It does not handle the back key.</summary>
    internal static SceneObject Panel()
    {
        var popup = new BattlePassEventMovesEndPopup();
        popup.showPopupEventHandler += _ => popup.backButtonReceiver.PassesOn = static () => true;
        return popup.In(Box.Fill());
    }

    protected override SceneObject Layout() => new TileFace { Paint = OfferArt.Azure, IsSideways = true }.In(Box.Of(900, 220),
        Half(0, "bp_win_now", currentReward), new Icon(Icons.ArrowR).In(Box.Of(70, 70)), Half(480, "bp_win_next", nextReward));

    static SceneObject Half(float x, string key, Label points) => new("Half", Box.At(x, 0, 420, 220))
    {
        Fonts.Action(36).Lifted().Says().Shrinks(24).At(24, 24, 372, 56).Key(key),
        new Row { Spacing = 12 }.At(0, 90, 420, 100, BattlePassArt.Point().In(Box.Of(96, 96)), points.In(Box.Fit())),
    };
}
