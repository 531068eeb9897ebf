/*
 * Registers a factory for font settings that use the body face as default and only fallback, and
 * sets them up once the common asset bundles are initialized.
 */
namespace Spindrift.Framework;

/// <summary>Sets the fallback fonts of texts. The widgets themselves need no services.</summary>
public sealed class WidgetsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("widgets", WidgetsScene.Build)];

    public override void Declare(Scenes scenes) => Resources.Register(GlyphsetFontSettings.ResourcePath, static () =>
    {
        // Read when the factory runs, so the font comes from the sheet that is current then.
        var plain = new AssetReference(Sheet.Current.Fonts.GetValueOrDefault(Fonts.BodyFace));
        return new GlyphsetFontSettings { defaultFont = plain, fallbackFonts = [plain] };
    });

    public override IEnumerator WarmUp()
    {
        while (!CommonAssetBundleManager.Instance!.Initialized) yield return null;
        GlyphsetFontSettings.Instance!.Setup();
    }
}
