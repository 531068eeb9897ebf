/*
 * Builds the cell for one step and switches its look by comparing its index with the number of
 * claimed steps. The constructor reads the step and its product once and creates the parts for all
 * states. UpdateView then only toggles and recolours them, so the owner must call it after
 * building the cell and whenever progress changes. A press on the button goes to the controller,
 * which does the claiming.
 */
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>The cell of one level: claimed, in progress, ready to be claimed, or locked.</summary>
sealed class ExperiencePopupLevelView
{
    const float Width = 280, Height = 586;

    static readonly Paint s_lantern = new(Color.Hex("#FFCB57"), Color.Hex("#E8892A"), 0.5f, Color.Hex("#B95A14"));

    readonly ExperienceController controller;
    readonly int level;
    readonly TileFace _face = new() { Radius = 36, FrameWidth = 6 };
    readonly CanvasGroup _contents = new();
    readonly OnOffObjects openedLevel, lvlUpObjects;

    /// <param name="level">The level, from 0.</param>
    public ExperiencePopupLevelView(ExperienceController controller, int level, ResourceViewFactoryMap selector)
    {
        (this.controller, this.level) = (controller, level);
        var (data, productParent) = (controller.Data[level], new Column { Spacing = 12 }.At(10, 236, Width - 20, 204));
        var product = controller.GetProduct(data.productName);
        selector.BuildProductRewardView(product, productParent);

        var lvlUpButton = new PushButton { Tones = Tones.Second, TextSize = 46, Breathes = true, Clicked = GiveRewrads }
            .At(24, 452, Width - 48, 96).Key("claim");
        var neededProgress = new Row { Spacing = 8 }.At(10, 466, Width - 20, 64,
            new Icon(Icons.Xp).In(Box.Of(54, 54)), Fonts.Number(44, Palette.Foam).Says($"{data.expLevel}").In(Box.Fit()));
        // Button and needed experience share this parent, so a claimed cell can drop both at once,
        // whatever lvlUpObjects selects.
        var unclaimed = new SceneObject("Unclaimed", Box.Fill()) { lvlUpButton, neededProgress };
        var (tile, well) = (_face.In(Box.Fill()), new WellFace { Radius = 36 }.In(Box.Fill()));
        var check = new Icon(Icons.Check) { Color = Palette.Mint }.At(95, 450, 90, 90);
        openedLevel = new() { onObjects = [well, check], offObjects = [tile, unclaimed] };
        lvlUpObjects = new() { onObjects = [lvlUpButton], offObjects = [neededProgress] };
        Object = new SceneObject($"Level {level + 1}", Box.Of(Width, Height))
        {
            tile, well,
            _contents.In(Box.Fill(),
                Fonts.Action(44, Palette.White).Lifted().Says().Shrinks().At(18, 22, Width - 36, 60).Key("level_n", level + 1),
                new Icon(ChestFor(product)).At(70, 88, 140, 140),
                productParent),
            unclaimed, check,
        };
    }

    public SceneObject Object { get; }

    public void UpdateView()
    {
        // With two steps claimed, indices 0 and 1 are taken, 2 is next and 3 onwards are locked.
        // Even if experience reaches several steps, just the next one becomes ready, which keeps
        // claims in order.
        var (isTaken, isNext) = (level < controller.CurrentLvl, level == controller.CurrentLvl);
        var isReady = isNext && controller.IsLvlUpAvailable;
        openedLevel.SetStatus(isTaken);
        lvlUpObjects.SetStatus(isReady);
        _contents.Alpha = isTaken ? 0.38f : 1;
        _face.Paint = isReady ? s_lantern : new(Palette.Abyss4, Palette.Abyss3);
        // A next step that is not reached yet gets a frame but no glow.
        _face.Frame = isReady ? Palette.Lamp : isNext ? Palette.Saffron : Color.Clear;
        _face.Glow = isReady ? Palette.Saffron.Fade(0.5f) : Color.Clear;
    }

    /// <summary>
    /// Picks the chest by the number of things the product gives: up to one is common, two is rare,
    /// three or more is epic.
    /// </summary>
    static string ChestFor(ProductModel product) =>
        product.Gives().Count switch { <= 1 => Icons.ChestCommon, 2 => Icons.ChestRare, _ => Icons.ChestEpic };

    void GiveRewrads()
    {
        // GiveRewards claims whichever step is next, not the one of this cell. Without this check,
        // a second press before the view is refreshed could claim the following step.
        if (level == controller.CurrentLvl) controller.GiveRewards();
    }
}
