namespace Spindrift.DebugTools;

/// <summary>Selects a quality for pictures. It applies to those loaded afterwards.</summary>
public sealed class ForceVariantButton : BaseDebugComponent
{
    public required string variant;
    public required Label currentVariant;

    /// <summary>Shows the present quality, and a button for each available one.</summary>
    public static SceneObject All()
    {
        var current = Fonts.Number(40).Says();
        return Beside(Line(current), For(AssetBundleChooser.HD), For(AssetBundleChooser.MD));

        SceneObject For(string variant) => new ForceVariantButton { variant = variant, currentVariant = current }.Build();
    }

    public void Click()
    {
        CommonAssetBundleManager.Instance!.ActiveVariant = AssetBundleChooser.Instance!.ChosenVariant = variant;
        Show();
    }

    protected override SceneObject[] Layout() => [Does(variant, Click)];

    protected override void Init() => Show();

    void Show() => currentVariant.Text = CommonAssetBundleManager.Instance!.ActiveVariant;
}
