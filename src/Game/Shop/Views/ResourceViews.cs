namespace Spindrift.Shop;

/// <summary>Shows the contents of a product in one line: <c>ResourceViews.Chips().BuildProductRewardView(product, row)</c>.</summary>
public static class ResourceViews
{
    /// <summary>Dark pills for a row or a column, 60 high and as wide as their icon and number.</summary>
    public static ResourceViewFactoryMap Chips() => Map(static (code, view) =>
    {
        var number = Fonts.Number(40, Palette.White).Says();
        view.countText = number;
        return WellFace.Pill()
            .In(new Box { FitsWidth = true, SizeDelta = new(0, 60) },
                new Icon(CurrencyIcons.Of(code)).In(Box.Of(50, 50)), number.In(Box.Fit()))
            .With(new Row { Spacing = 8, Padding = new Insets(10, 0, 22, 0) })
            .With(view);
    });

    /// <summary>Gives every resource that has an icon the same look, both for amounts and for unlimited times.</summary>
    /// <param name="dress">Builds the tree for a resource, with the view at its root, and sets the view's label.</param>
    public static ResourceViewFactoryMap Map(Func<string, PlinthUIResourceView, SceneObject> dress)
    {
        return new()
        {
            _resourceViewFactories = Factories(static () => new PlinthUIResourceView()),
            infiniteResourceViewFactories = Factories(static () => new PlinthUIInfiniteResourceView
            {
                useLabelTemplate = true, localizeLabelTemplate = true, labelTemplate = "unlimited_for",
            }),
        };

        ResourceViewFactory[] Factories(Func<PlinthUIResourceView> view) =>
        [
            .. from resource in Products.Models?.All<ResourceModel>() ?? []
               where CurrencyIcons.Of(resource.Name) != ""
               select new PlinthUIResourceViewFactory
               {
                   ResourceName = resource.Name, _resourceViewBlueprint = () => dress(resource.Name, view()),
               },
        ];
    }
}
