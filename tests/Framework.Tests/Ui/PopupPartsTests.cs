/*
 * Tests the parts around popups: tabs, the list of known popups, preloading and queued scenarios.
 * Each case runs in its own game. Work that spans frames is started through the component and then
 * stepped, while tabs and scenarios answer at once.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class PopupPartsTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void One_tab_is_open_at_a_time_also_one_that_was_closed_directly()
    {
        PopupTab[] tabs = [Tab(), Tab()];
        var controller = new TabsController(tabs);
        // The contents are created inactive, so the first page is open because the constructor
        // opened it. OpenTab counts from 1, which makes OpenTab(2) open tabs[1].
        Assert.Equal([true, false], Pages());
        controller.OpenTab(1);
        controller.OpenTab(2);
        Assert.Equal([false, true], Pages());
        tabs[1].Close();
        tabs[1].Open();
        Assert.Equal([false, true], Pages());
        Assert.Same(tabs[1], controller.CurrentTab);

        IEnumerable<bool> Pages() => tabs.Select(static tab => tab.TabContent.Object.ActiveSelf);

        static PopupTab Tab() => new() { tabContent = new SceneObject(active: false).AddNew<PopupTabContent>() };
    }

    [Theory]
    [InlineData("MessagePopup", true)]
    [InlineData("popups/common/MessagePopup", true)]
    [InlineData("MessagePopup/", false)]
    [InlineData("", false)]
    public void The_list_knows_a_popup_by_the_last_part_of_its_name(string name, bool exists)
    {
        // The cases each register the popup anew, which works only if the list starts without it;
        // a second registration under the same name throws. A trailing slash leaves an empty last
        // part, which matches nothing.
        PopupsList.Add<MessagePopup>();
        Assert.Equal(exists, PopupsList.Current.IsPopupExist(name));
        Assert.Throws<InvalidOperationException>(static () => PopupsList.Add<MessagePopup>());
    }

    [Fact]
    public void A_preloaded_popup_is_made_once_for_its_first_showing_and_anew_for_the_second()
    {
        var (made, got) = (0, new List<Popup>());
        PopupsList.Add("Counted", () =>
        {
            made++;
            return new Popup();
        });
        var factory = new AssetBundlePopupFactory { preloadedPopups = ["Counted"] };
        var parent = _game.Add(new SceneObject { factory });
        _game.Step();
        for (var i = 1; i <= 2; i++)
        {
            factory.Run(factory.CreatePopup("Counted", parent, got.Add, Assert.Fail, 0));
            _game.Step(5);
            // After the first showing one popup exists, so the preloaded one was used and no other
            // made. The second showing makes a new one instead of returning the first.
            Assert.Equal((i, i), (made, got.Distinct().Count()));
        }
    }

    [Fact]
    public void A_scenario_goes_on_as_its_steps_end_and_cannot_be_started_twice()
    {
        var scenario = new Scenario();
        _game.Add(new SceneObject("Steps") { scenario });
        scenario.ScenarioCompleted += _ => scenario.Done += "!";
        _game.Expect("Scenario is already started Steps", times: 1);
        scenario.StartScenario();
        // The second start only logs the message. If it ran a step, Done would already hold "ab".
        scenario.StartScenario();
        Assert.Equal("a", scenario.Done);
        scenario.Next();
        scenario.Next();
        Assert.Equal("ab!", scenario.Done);
    }

    sealed class Scenario : ScriptletScenarioQueue
    {
        public string Done = "";

        /// <summary>
        /// A step does not end by itself: the queue moves on when this is called, and the call
        /// after the last step completes the scenario.
        /// </summary>
        public void Next() => OnActionCompleted();

        protected override Queue<Action> MakeQueue() => new([() => Done += "a", () => Done += "b"]);
    }
}
