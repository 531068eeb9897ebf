/*
 * Draws one free or gold reward and switches it between four looks. Build has to come first, as it
 * creates the objects that UpdateView turns on and off; the row then calls UpdateView with the
 * state it reads from the event. Taps are handed to the row through Tapped and Claimed, and the
 * cell looks different only after the next UpdateView.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>A reward's cell on the ladder. Only claimable cells are bright; several goods are shown as a chest.</summary>
public sealed class BattlePassPopupRewardView(BattlePassEvent pass, int index, bool isGold) : Component, ITutorialObject
{
    public const float Width = 422, Height = 176;

    const float ClaimWidth = 192;

    internal static readonly Paint Gold = new(Color.Hex("#8A6118"), Color.Hex("#4A3212"));

    static readonly Paint s_sea = new(Color.Hex("#1F6677"), Palette.Abyss3);
    static readonly Paint s_lantern = new(Color.Hex("#FFCB57"), Color.Hex("#E8892A"), 0.55f, Color.Hex("#B95A14"));

    readonly SimpleSinglePlayerEvent.RewardSettings settings = pass.RewardAt(index, isGold);
    readonly TileFace _tile = new() { FrameWidth = 6 };
    /// <summary>
    /// The goods lie over the cell's button, so they must let touches through to it.
    /// </summary>
    readonly CanvasGroup _goods = new() { BlocksTouches = false };
    readonly BadgeFace _corner = new();
    readonly Icon _mark = new();
    readonly PushButton receiveRewardButton = new() { Tones = Tones.Second, IsDisplay = true, TextSize = 48 };

    BattlePassAdsRewardableBtn? rewardableBtn;
    SceneObject _taken = null!, _claim = null!;
    /// <summary>
    /// Set by Content during Build and read by ShowBlob, which then lists the chest's goods.
    /// </summary>
    bool _isChest;

    public enum Looks
    {
        ToCome,
        Locked,
        Ready,
        Taken,
    }

    public required Action Tapped { get; init; }

    public required Action Claimed { get; init; }

    /// <summary>The current appearance; null before it is first shown.</summary>
    public Looks? Look { get; private set; }

    public SceneObject SceneNode => Object;

    public Button? Button => receiveRewardButton;

    public Button? CloseButton => receiveRewardButton;

    public SceneObject? PointerTransform => Object;

    public void UpdateView(bool isEpisodeCompleted, bool isRewardReceived, bool isLocked)
    {
        // The order decides: a locked gold reward looks locked even if its stage is completed, and
        // a received one does not become ready again.
        var look = isLocked ? Looks.Locked : isRewardReceived ? Looks.Taken : isEpisodeCompleted ? Looks.Ready : Looks.ToCome;
        var (isReady, isTaken) = (look == Looks.Ready, look == Looks.Taken);
        // Comes before the early return, so the ads button is told on each update, even if the
        // look stays the same.
        rewardableBtn?.UpdateBtn(isReady);
        if (look == Look) return;
        // The first look is set without animation; otherwise opening the ladder would make all
        // ready and taken cells move at once.
        if (Look != null && isReady) Swell.Play(Object, power: 0.6f);
        if (Look != null && isTaken) _corner.Object.PopIn();
        Look = look;

        (_tile.Object.ActiveSelf, _taken.ActiveSelf, _claim.ActiveSelf) = (!isTaken, isTaken, isReady);
        _tile.Paint = isReady ? s_lantern : isGold ? Gold : s_sea;
        (_tile.Frame, _tile.Glow) = isReady ? (Palette.Lamp, Palette.Saffron.Fade(0.6f)) : (Color.Clear, Color.Clear);

        _corner.Object.ActiveSelf = isTaken || isLocked;
        (_corner.Tones, _mark.Name) = isTaken ? (Tones.Buy, Icons.Check) : (Tones.Neutral, Icons.Lock);

        // There is less room beside the claim button.
        var goods = _goods.Object;
        _goods.Alpha = isTaken ? 0.38f : 1;
        // Moves the goods left by 192 / 2 + 8 = 104 to clear the claim button.
        goods.Box!.Place = new(isReady ? -ClaimWidth / 2 - 8 : 0, 0);
        // The room left is 422 - 192 - 56 = 174: goods 300 wide shrink to 0.58, while goods 150
        // wide would get 1.16 and are held at 0.9. The lower limit of 1 avoids dividing by a zero
        // width.
        goods.Scale = new(isReady ? Math.Min(0.9f, (Width - ClaimWidth - 56) / Math.Max(1, goods.Box.Size.X)) : 1);
    }

    /// <summary>Claims the reward, like a tap on the button.</summary>
    public void ReceiveReward() => receiveRewardButton.Click();

    /// <summary>Shows the bubble at this cell. For a chest it shows the contents in place of the text.</summary>
    public void ShowBlob(BattlePassMainPopupBlob blob, string text, string buttonText, Action? callback) =>
        blob.Toggle(Object, _isChest ? "" : text, _isChest ? settings.Product : null, buttonText, callback);

    /// <summary>Lets the goods fly from this cell.</summary>
    public void ShowReward()
    {
        if (settings.Product is { } product) Goods.Fly(Object, product);
    }

    internal SceneObject Build(float x)
    {
        // Claimed is set by the creator after the button field has been initialised, so it can
        // only be attached here.
        receiveRewardButton.Clicked = Claimed;
        _claim = new SceneObject("Claim", Box.Fill())
        {
            receiveRewardButton.In(ClaimBox()).Named("Claim").Key("claim"), new Badge().At(Width - 38, -12, 46, 46),
        };
        // Only free cells can get the ads button, and only where the provider asks for one.
        // Elsewhere rewardableBtn stays null, which UpdateView allows for. It takes the same box
        // as the claim button.
        if (!isGold && BattlePassAdsRewardableParamsProvider.NeedAdsButtonFor(index))
            _claim.Add((rewardableBtn = new BattlePassAdsRewardableBtn(pass, receiveRewardButton, Claimed)).Build(ClaimBox()));

        return this.At(x, 0, Width, Height,
            new Image { Color = Color.Clear }.In(Box.Fill(),
                _tile.In(Box.Fill()), _taken = new WellFace { Radius = 44, Line = Palette.Foam.Fade(0.12f) }.In(Box.Fill()))
                .Named("Cell").With(new Button(Tapped)),
            Content(), _claim,
            _corner.At(Width - 56, -14, 66, 66, _mark.In(Box.Of(42, 42)))).Named(isGold ? "Gold" : "Free");
    }

    static Box ClaimBox() => Box.At(Width - ClaimWidth - 18, 30, ClaimWidth, 112);

    /// <summary>
    /// Used for rewards without a view factory of their own. Each view is given the label that is
    /// to show its amount.
    /// </summary>
    static ResourceViewFactoryMap Amounts() => ResourceViews.Map(static (code, view) =>
    {
        var number = Fonts.Number(68, Palette.White).Lifted().Says();
        view.countText = number;
        return new Row { Spacing = 18 }
            .In(Box.Fit(), new Icon(CurrencyIcons.Of(code)).In(Box.Of(116, 116)), number.In(Box.Fit())).With(view);
    });

    SceneObject Content()
    {
        var goods = new Row().In(Box.Fit()).With(_goods);
        // Decided before the branches, since ShowBlob needs it whichever icon is drawn. The first
        // gold cell shows the ticket even if its reward counts as a chest.
        _isChest = BattlePassChestsProvider.IsChest(settings);
        if (isGold && index == 0) goods.Add(new Icon(BattlePassArt.Ticket).In(Box.Of(160, 160)));
        else if (_isChest) goods.Add(new Icon(BattlePassChestsProvider.ChestFor(pass, index, isGold)).In(Box.Of(140, 140)));
        else _ = (settings.CustomRewardViewFactory ?? Amounts()).BuildProductRewardView(settings.Product, goods);
        return goods;
    }
}
