using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>A page of text. It scrolls if its language needs more room.</summary>
/// <param name="sections">Prefix of the text keys: headings add a number, paragraphs the number and "_text".</param>
/// <param name="height">Height of the scrolling part.</param>
public sealed class PageWindow(string title, string sections, float height) : Overlay(order: 120)
{
    const int Sections = 4;

    protected override SceneObject Layout() => new PanelFace().In(Box.Of(1000, height + 390),
        Panels.Title().At(60, 36, 880, 114).Key(title),
        new WellFace().At(40, 176, 920, height,
            new Column { Spacing = 40, Padding = new Insets(40, 30) }
                .In(Box.FromTop(), [.. Enumerable.Range(1, Sections).Select(Section)]).Scrolls(Box.Fill(top: 4, bottom: 4))),
        new PushButton { Tones = Tones.Second, Clicked = Dismiss }.At(270, height + 214, 460, 120).Key("page_close"));

    SceneObject Section(int number) => new Column { Spacing = 8 }.In(Box.Across(),
        Fonts.Label(44).Tells().In(Box.Across()).Key($"{sections}_{number}"),
        Fonts.BodyLight(38).Tells().In(Box.Across()).Key($"{sections}_{number}_text"));
}
