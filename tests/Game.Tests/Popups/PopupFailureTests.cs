namespace Spindrift.Tests;

/// <summary>Whatever happens to a popup, its caller gets exactly one answer, and input is free again.</summary>
public sealed class PopupFailureTests : PopupTest
{
    [Theory]
    [InlineData("Layout", "aborted")]
    [InlineData("Wake", "closed")]
    [InlineData("opened", "closed")]
    [InlineData("Start", "closed")]
    [InlineData("onShow", "closed")]
    [InlineData("OnPopupAppeared", "closed")]
    [InlineData("onPause", "closed")]
    [InlineData("onResume", "closed")]
    [InlineData("onHide", "closed")]
    [InlineData("Destroyed", "closed")]
    public void A_popup_that_throws_is_answered_and_the_one_below_returns(string moment, string answer)
    {
        ThrowsIn = moment;
        _game.Expect($"Broken in {moment}");
        _game.Allow("can not instantiate popup object Faulty");
        Open("A", "Faulty", "B");
        Back();
        if (Manager.IsPopupOpened("Faulty")) Back();
        Assert.Equal("Dark A", Seen());
        Back();
        Assert.Equal(["A closed", "B closed", $"Faulty {answer}"], Heard.Order());
        AssertFree();
    }

    [Theory]
    [InlineData("Unlisted", "can not load popup blueprint Unlisted")]
    [InlineData("Lost", "can not load popup blueprint Lost")]
    [InlineData("Bare", "blueprint or parent is null Bare")]
    [InlineData("Text", "loaded object is not SceneNode Text")]
    public void A_popup_that_cannot_be_made_is_aborted_and_the_one_below_returns(string name, string error)
    {
        Resources.Register("Bare", static () => new SceneObject());
        Resources.Register("Text", "no tree");
        if (name is "Bare" or "Text") Manager.RegisterPopup(name, new ResourcesPopupFactory());
        _game.Expect(error, times: 1);
        _game.Allow("No this popup :: Unlisted");
        Assert.False(Manager.CanPopupBeCreated(name));
        Open("A", name);
        Assert.Equal([$"{name} aborted"], Heard);
        Assert.Equal("Dark A", Seen());
        Back();
        AssertFree();
    }

    [Fact]
    public void An_awaitable_that_throws_costs_one_popup_only()
    {
        _game.Expect("Broken awaitable", times: 1);
        Manager.AddOpenAwaitable(new Broken());
        Open("A", "B");
        Assert.Equal(["A aborted"], Heard);
        Assert.Equal("Dark B", Seen());
    }

    [Fact]
    public void A_request_that_is_dropped_is_answered_also_for_one_who_only_listens_for_the_end()
    {
        Ask("A");
        Ask("A");
        Manager.OpenPopup("A", null, popup => Heard.Add($"closed {popup is null}"));
        Assert.Equal(["A aborted", "closed True"], Heard);
    }

    [Fact]
    public void A_change_of_scene_closes_what_is_open_and_aborts_what_waits()
    {
        Open("A", "Window");
        Ask("B");
        Ask("C");
        Manager.LockGui(isInvisibleLocker: false);
        ChangeScene();
        Assert.Equal(["A closed", "B aborted", "C aborted"], Heard);
        Settle();
        Assert.Equal(["Window closed"], Heard[3..]);
        AssertFree();
        Open("A");
        Assert.Equal("Dark A", Seen());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whatever_comes_in_whatever_frame_each_caller_gets_one_answer(int seed)
    {
        string[] errors = ["Broken in", "can not ", "startLevel != currentLevel", "blueprint or parent is null", "No this popup"];
        foreach (var error in errors) _game.Allow(error);
        string[] names = ["A", "B", "C", "Faulty", "Lost", "Window"], moments = ["Layout", "onShow", "onPause", "onResume", "onHide", ""];
        var (dice, answers) = (new Random(seed), new List<int>());
        for (var i = 0; i < 3000; i++)
        {
            Act(depth: 0);
            _game.Step(dice.Next(4) == 0 ? dice.Next(40) : dice.Next(3));
        }
        dice = null;
        for (var i = 0; i < 50 && (i == 0 || OpenPopups.Current.IsAnyOpen); i++)
        {
            BackKey.Press();
            Settle();
        }
        Settle();
        Assert.DoesNotContain(answers, static count => count != 1);
        AssertFree();

        // Callbacks act too.
        void Act(int depth)
        {
            if (dice is null || (depth > 0 && dice.Next(3 * depth) > 0)) return;
            var some = Manager.popupStack.ElementAtOrDefault(dice.Next(3));
            switch (dice.Next(40))
            {
                case < 14:
                    var index = answers.Count;
                    answers.Add(0);
                    Resolver.Need<IPopupManager>().OpenPopup(
                        names[dice.Next(names.Length)], _ => Act(depth + 1), _ => Answer(), _ => Answer(), null, dice.Next(3) > 0);
                    break;

                    void Answer()
                    {
                        answers[index]++;
                        Act(depth + 1);
                    }
                case < 26: BackKey.Press(); break;
                case < 32: some?.ClosePopup(isOpenNewPopup: dice.Next(2) == 0); break;
                case < 34: some?.Object.Destroy(); break;
                case < 38: ThrowsIn = moments[dice.Next(moments.Length)]; break;
                case 38: Manager.ClosePopups(); break;
                default: ChangeScene(); break;
            }
        }
    }

    sealed class Broken : IAsyncAction
    {
        public IEnumerator Do() => throw new InvalidOperationException("Broken awaitable");
    }
}
