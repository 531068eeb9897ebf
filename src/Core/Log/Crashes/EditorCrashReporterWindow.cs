/*
 * Lays out a scrollable report above a copy and a close button, on a canvas drawn over the game.
 * The text is built in Wake, so report must be set before the component is added to an object.
 */
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Core;

/// <summary>A window with a crash report to read and copy.</summary>
public sealed class EditorCrashReporterWindow : Component
{
    const float Margin = 50;
    const int OnTop = 900;

    public string report = "";

    protected override void Wake()
    {
        var text = Fonts.BodyLight(24).Tells(report);
        // A stack may contain names such as List<int>, which must appear as written.
        text.HasTags = false;
        var content = text.In(new Box { AnchorMin = new(0, 1), AnchorMax = new(1, 1), SizeDelta = default, FitsHeight = true });
        var copy = new PushButton("Copy", () => Game.Devices.Window.PutOnClipboard(report)) { Tones = Tones.Second };
        // Once this object is gone, EditorCrashReporter opens a new window for the next crash.
        var close = new PushButton("Close window", () => Object.Destroy());
        Object.Add(new Canvas { Order = OnTop });
        Object.Add(new DimFace().In(Box.Fill()));
        Object.Add(new PanelFace().In(Box.Fill(Margin, Margin, Margin, Margin),
            Fonts.Body(34).Tells("This is error log for your crash. Send in to developers").In(Box.Fill(40, 40, 40)),
            new ScrollView { Content = content }.In(Box.Fill(40, 150, 40, 180), content),
            copy.In(Box.On(0.27f, 0, 400, 110, 0, 95)), close.In(Box.On(0.73f, 0, 400, 110, 0, 95))));
    }
}
