/*
 * Turns the goods of a product into a row of icons with numbers. Line, Stacks and Cards differ in
 * how they dress a good, and all three go through Build, which hands this component to a
 * ProductView as the product to observe. A layout can therefore be built before Value is set, and
 * changes of Value reach it through OnValueChanged.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Shows the goods of a product side by side, in one of several layouts.</summary>
public sealed class RewardView : Component, IValueObservable<ProductModel?>
{
    public event Action<ProductModel?>? OnValueChanged;

    public ProductModel? Value
    {
        get;
        set
        {
            (var before, field) = (field, value);
            // Listeners get the previous product as argument and find the new one in Value, since
            // the field is replaced before they are told.
            if (before != value) Events.Tell(OnValueChanged, before);
        }
    }

    /// <summary>Layout with each number beside its icon.</summary>
    internal SceneObject Line(Box box, float size, Color color, Pack pack = Pack.Start) => Build(box, size * 0.6f, pack, (icon, view) =>
        new Row { Spacing = size * 0.25f }.In(Box.Fit(),
            icon.In(Box.Of(size, size)), Number(view, Fonts.Number(size * 0.84f, color)).In(Box.Fit())));

    /// <summary>Layout with each number below its icon.</summary>
    internal SceneObject Stacks(Box box) => Build(box, 12, Pack.Middle, static (icon, view) => Stack(icon, view));

    /// <summary>Layout with icons and numbers on cards.</summary>
    internal SceneObject Cards() => Build(Box.Across(250), 22, Pack.Middle, static (icon, view) =>
        new TileFace { Paint = LoginCalendarDayView.Sea, Frame = Palette.Saffron, FrameWidth = 5, Radius = 34, Foot = 10 }
            .In(Box.Of(184, 228), Stack(icon, view)));

    /// <summary>Lets the goods appear one after the other.</summary>
    internal void Deal()
    {
        // Counts up within the loop, so three goods pop in with 0.1, 0.18 and 0.26.
        var dealt = 0;
        foreach (var view in Object.AllBelow<ResourceView>(inactive: false)) view.Object.PopIn(0.1f + 0.08f * dealt++).From(0);
    }

    static SceneObject Stack(Icon icon, PlinthUIResourceView view) => new("Stack", Box.Of(148, 184))
    {
        icon.At(18, 0, 112, 112), Number(view, Fonts.Number(58, Palette.White).Lifted()).Shrinks(30).At(0, 116, 148, 68),
    };

    static Label Number(PlinthUIResourceView view, TextStyle style)
    {
        // The label goes to the view as its count text as well as into the layout, so both share
        // one object.
        var number = style.Says();
        view.countText = number;
        return number;
    }

    SceneObject Build(Box box, float spacing, Pack pack, Func<Icon, PlinthUIResourceView, SceneObject> dress) =>
        this.In(box).With(new Row { Spacing = spacing, Pack = pack }).With(new ProductView
        {
            productObservable = this,
            factoryMap = ResourceViews.Map((code, view) => dress(new Icon(CurrencyIcons.Of(code)), view).With(view)),
        });
}
