/*
 * Drives the debug button and the debug panel in a running game. Each test sets what the build
 * allows where that matters, starts the SDK, then touches the screen or calls the panel and looks
 * at what is on screen. xUnit makes a new instance for each test, so each has its own TestSdk.
 */
using System.Numerics;

namespace Spindrift.Tests;

public sealed class DebugPanelTests : IDisposable
{
    readonly TestSdk _sdk = new();

    static OBSDKDebug Panel => OBSDKDebug.Instance;

    public void Dispose() => _sdk.Dispose();

    [Fact]
    public void A_release_has_no_button()
    {
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.release;
        _sdk.Start(new DebugInstaller()).Game.Step();
        Assert.Null(Find.First<DebugWidget>());
    }

    [Fact]
    public void A_drag_moves_the_button_for_good_and_a_tap_opens_the_panel()
    {
        CustomBuildSettings.Instance.DebugModelSettings = DebugModel.Settings.debug;
        _sdk.Start(new DebugInstaller()).Game.Step();
        var (from, middle) = (Find.First<DebugWidget>()!.Object.Box!.OnScreen.Centre, new Vector2(Screen.Width, Screen.Height) / 2);
        Touch((from, TouchPhase.Began), ((from + middle) / 2, TouchPhase.Moved), (middle, TouchPhase.Moved), (middle, TouchPhase.Ended));
        Assert.Null(Find.First<OBSDKDebug>());
        // The stored height is measured from the middle of the screen, so a drop there gives 0
        // within 1. The default of 99 makes a missing key fail.
        Assert.Equal(0, Preferences.GetFloat("Orbisk.DebugWidgetPositionY", 99), 1f);

        // This tap only hits if the button stayed where it was dropped.
        Touch((middle, TouchPhase.Began), (middle, TouchPhase.Ended));
        Assert.Equal("Modules", Find.First<OBSDKDebug>()!.ActiveTab);
        BackKey.Press();
        Assert.Null(Find.First<OBSDKDebug>());
    }

    [Fact]
    public void An_element_looks_again_only_while_it_is_seen()
    {
        _sdk.Start();
        var looks = 0;
        Panel.CreateInfo("Application", "Own", "Looks", () => $"{++looks}", static () => true);
        Panel.SetDebugActive(true);
        _sdk.Game.Play(2);
        // The counter rises with each evaluation of the text, and two seconds on another tab add
        // none.
        Assert.Equal(1, looks);

        Panel.OpenTab("Commands");
        _sdk.Game.Play(1.2f);
        Assert.Equal(("Application", 4), (Panel.ActiveTab, looks));

        Find.Named("Own")!.Get<Button>()!.Click();
        _sdk.Game.Play(2);
        Assert.Equal(4, looks);
        // An explicit update evaluates the text once more, even after the click has stopped the
        // regular looks.
        Panel.UpdateTab("Application");
        Assert.Equal(5, looks);
    }

    [Fact]
    public void A_tab_without_a_page_takes_no_element()
    {
        _sdk.Start().Game.Expect("No menu data for tab", times: 2);
        Assert.Null(Panel.CreateStatus("Commands", "Own", "Lamp", static () => true));
        Panel.OpenTab("Nowhere");
        Assert.Equal("Modules", Panel.ActiveTab);
    }

    void Touch(params (Vector2 At, TouchPhase Phase)[] steps)
    {
        // Each phase gets a frame of its own, so the game sees them one after another.
        foreach (var (at, phase) in steps)
        {
            ((ScriptedInput)_sdk.Game.Game.Devices.Input).Touch(at, phase);
            _sdk.Game.Step();
        }
    }
}
