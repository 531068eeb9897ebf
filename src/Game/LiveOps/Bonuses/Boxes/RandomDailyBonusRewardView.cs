/*
 * Shows one gift box with the cards of its product, and grants that product on request. The popup
 * supplies a product through InitRewardView or InitProductView, calls Open, and later calls
 * ReceiveReward on the chosen box. Deal makes the cards; it runs when the box opens and again when
 * the product changes while the box is open.
 */
using System.Numerics;
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>One of the boxes, and the cards that rise out of it.</summary>
public sealed class RandomDailyBonusRewardView(GiftBox box) : Component, IValueObservable<ProductModel?>
{
    const float Size = 320, Rise = 290;

    readonly Button button = new();
    readonly SceneObject productViewRoot = new Row { Spacing = 16 }.In(Box.Of(0, RewardCards.Height));
    BonusModel? randomDailyBonusModel;

    /// <summary>Raised with the previous product.</summary>
    public event Action<ProductModel?>? OnProductModelChanged;

    event Action<ProductModel?>? IValueObservable<ProductModel?>.OnValueChanged
    {
        add => OnProductModelChanged += value;
        remove => OnProductModelChanged -= value;
    }

    public ProductModel? ProductModel
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            (var previous, field) = (field, value);
            // A closed box keeps its product unseen until Open deals the cards. The new value is
            // already stored here, since Deal reads it.
            if (Gift.IsOpen) Deal();
            Events.Tell(OnProductModelChanged, previous);
        }
    }

    public GiftBox Gift => box;

    ProductModel? IValueObservable<ProductModel?>.Value => ProductModel;

    /// <summary>Sets what a press does. Without an action the box takes no presses.</summary>
    public void OnClick(Action? onClickAction) => (button.Clicked, button.Object.ActiveSelf) = (onClickAction, onClickAction != null);

    public void InitRewardView(BonusModel randomDailyBonusModel, ProductModel productModel) =>
        (this.randomDailyBonusModel, ProductModel) = (randomDailyBonusModel, productModel);

    /// <summary>
    /// Sets no bonus model, so ReceiveReward returns false for a box filled only this way.
    /// </summary>
    public void InitProductView(ProductModel? productModel) => ProductModel = productModel;

    public void Open()
    {
        if (Gift.IsOpen) return;
        Gift.Open();
        productViewRoot.Box.SlideTo(new Vector2(0, Rise), 0.45f).Ease(Ease.BackOut).Unscaled();
        Deal();
    }

    /// <summary>Grants the reward, and returns whether the player has received it.</summary>
    public bool ReceiveReward() => randomDailyBonusModel != null && ProductModel != null
        && new BonusRewardAnimatedPurchase(randomDailyBonusModel, ProductModel, productViewRoot).PlayImmortal();

    public void DoubleReward()
    {
        // Assigning through the property also replaces the cards of an open box, and a later
        // ReceiveReward grants the doubled product.
        if (ProductModel is { } single) ProductModel = BonusModel.ProductOf("ad_fake_DoubleDailyBonus", single.Times(2).modifications);
    }

    /// <param name="x">Distance from the middle of the row.</param>
    internal SceneObject Build(string name, float x) => this.In(Box.On(0.5f, 0.5f, Size, Size, x),
        button.Face = Gift.Build(Box.Fill()), productViewRoot, button.In(Box.Fill()).Named(name));

    void Deal()
    {
        // Copied to an array first, since destroying a tile can change the tree being walked.
        foreach (var old in productViewRoot.AllBelow<RewardTile>(inactive: true).ToArray()) old.Object.Destroy();
        if (ProductModel is null) return;
        var cards = RewardTile.Map().BuildProductRewardView(ProductModel, productViewRoot).ToArray();
        // Shrinks the row as it gets longer: one card ends at full scale, two at a half. Without
        // cards, Max prevents a division by zero.
        productViewRoot.ScaleTo(1f / Math.Max(1, cards.Length), 0.35f).From(0.2f).Ease(Ease.BackOut).Unscaled();
        foreach (var card in cards)
        {
            card.Object.ActiveSelf = true;
            if (IsOn) Run(card.Object.Get<RewardTile>()!.Deal(0));
        }
    }
}
