/*
 * Reads the start times recorded by the SDK's init observer and lays them out as a panel: one
 * block per module with its records, then the total. The values are written as text once, when the
 * scene is built.
 */
using Spindrift.PublisherSdk;

namespace Spindrift.Sdk;

/// <summary>Gallery scene that shows how long the SDK's modules took to start in this launch.</summary>
static class StartTimes
{
    internal static SceneObject Build()
    {
        var info = Orbisk.ServiceLocator.Resolve<IInitObserver>()!.Info;
        return GalleryStage.Showing(Panels.Of(new Insets(Panels.Margin, 36, Panels.Margin, 52), spacing: 14,
        [
            Fonts.Display(80, Palette.White).Lifted().Says($"Orbisk {Orbisk.SDK_VERSION}").In(Box.Across(110)),
            .. info.ModuleInfos.Select(Module),
            Line(Fonts.Action(40, Palette.SaffronHi), "All", info.InitTime),
        ]));
    }

    static SceneObject Module(ModuleInfo module) => new WellFace().In(Box.Across(),
        [
            Line(Fonts.Body(36), module.Name, module.InitTime),
            .. module.Records.Select(static record => Line(Fonts.BodyLight(28), record.Name, record.Time)),
        ]).With(new Column { Padding = new Insets(0, 14) });

    /// <summary>
    /// Takes seconds and shows milliseconds with one decimal, so 0.0123 becomes "12.3 ms". The
    /// height follows the text: size 36 gives 50.4.
    /// </summary>
    static SceneObject Line(TextStyle style, string name, float seconds) => new("Line", Box.Across(style.Size * 1.4f))
    {
        style.Says(name, TextAlign.Left).In(Box.Fill(left: 30)),
        style.Says($"{1000 * seconds:0.0} ms", TextAlign.Right).In(Box.Fill(right: 30)),
    };
}
