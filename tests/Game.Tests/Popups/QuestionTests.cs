using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class QuestionTests : PopupTest
{
    static QuestionPopupInvoker Invoker => Resolver.Need<QuestionPopupInvoker>();

    [Theory]
    [InlineData("No", 0)]
    [InlineData("Yes", 1)]
    [InlineData("Max", 2)]
    [InlineData(null, 0)]
    public void A_question_stands_over_the_popup_below_and_answers_with_the_index_of_its_button(string? pressed, int answer)
    {
        Open("A");
        var ask = Invoker.LocalizedAsk("error", "no", "yes", "max");
        Settle();
        Assert.Equal("A Dark QuestionPopup", Seen());
        if (pressed is null) BackKey.Press();
        else Tap(Button(pressed));
        Settle();
        Assert.Equal((true, answer), (ask.isFinished, ask.result));
    }

    [Theory]
    [InlineData("sign_in_apple", null)]
    [InlineData("sign_in_social", "Need to set VORNEL_SOCIAL")]
    public void Either_way_to_sign_in_closes_the_choice(string key, string? error)
    {
        if (error != null) _game.Expect(error, times: 1);
        Open(nameof(IOSLoginPopup));
        Tap(Button(Loc.Get(key)));
        Settle();
        Assert.Equal(["IOSLoginPopup closed"], Heard);
        AssertFree();
    }

    [Fact]
    public void A_second_question_waits_for_the_first_and_has_its_own_answer()
    {
        var first = Invoker.LocalizedAsk("error", "no", "yes");
        Settle();
        var second = Invoker.LocalizedAsk("error", "free", "you", "max");
        Settle();
        Tap(Button("Yes"));
        Settle();
        Tap(Button("Max"));
        Settle();
        Assert.Equal((1, 2), (first.result, second.result));
    }

    [Fact]
    public void A_question_that_waits_does_not_follow_the_player_into_the_next_scene()
    {
        var first = Invoker.Ask(nameof(QuestionPopup), 7);
        Settle();
        var second = Invoker.LocalizedAsk("error", "no", "yes");
        ChangeScene();
        Settle();
        Assert.Equal((7, true, null), (first.result, second.isFinished, second.result));
        AssertFree();
    }

    [Fact]
    public void Choices_are_made_in_the_callers_own_items()
    {
        ChooseDataItem[] items = [new() { text = "One", value = true }, new() { text = "Two" }, new() { text = "Three" }];
        var ask = Invoker.Ask(nameof(ChooseManyPopup), items);
        Settle();
        foreach (var row in Find.All<ChooseView>().Where(static row => row.text.Text != "Two")) Tap(row.toggle);
        Back();
        Assert.Equal([false, false, true], items.Select(static item => item.value));
        Assert.Equal(items, Assert.IsType<List<ChooseDataItem>>(ask.result));
    }

    [Fact]
    public void A_message_shows_a_title_only_when_it_has_one_and_ends_with_its_button()
    {
        var heights = new List<float>();
        foreach (var title in (string?[])[null, "Title"])
        {
            var message = Invoker.Run(Invoker.ShowMessage("Words", title));
            Settle();
            heights.Add(Manager.ActivePopup!.Object.GetBelow<PanelFace>(inactive: false)!.Object.Box!.Size.Y);
            Assert.False(message.IsDone);
            Tap(Button("OK"));
            Settle();
            Assert.True(message.IsDone);
        }
        Assert.True(heights[1] > heights[0]);
    }

    [Fact]
    public void Buttons_and_steps_open_their_popups_and_hear_of_the_end()
    {
        Toggle on = new(), off = new() { Value = true };
        Button button = new();
        var step = new PopupConditionAction { _popupResource = "Lost" };
        step.ActionComplete += (_, status) => Heard.Add($"{status}");
        _game.Add(new SceneObject { button, new TogglePopupButton { PopupResource = "A", togOn = on, togOff = off }, step });
        button.Click();
        Settle();
        Assert.False(on.Value);
        Back();
        Assert.True(on.Value);

        _game.Expect("can not load popup blueprint Lost");
        step.StartAction();
        Settle();
        step._popupResource = "B";
        step.StartAction();
        Settle();
        Back();
        Assert.Equal(["Fail", "Success"], Heard);
    }
}
