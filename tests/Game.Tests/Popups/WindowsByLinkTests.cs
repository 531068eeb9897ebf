namespace Spindrift.Tests;

public sealed class WindowsByLinkTests : PopupTest
{
    enum Kind
    {
        Plain,
        Lost,
        Unlisted,
    }

    static IWindowsManager Windows => S.DI<IWindowsManager>()!;

    static PathAndBundleNamePair LostLink => Bundled.Link("no_such_bundle", "Nowhere");

    [Fact]
    public void Two_who_ask_share_one_window_which_is_destroyed_when_it_has_closed()
    {
        Routine first = Run(Windows.ShowWindowAsync(WindowLink)), second = Run(Windows.ShowWindow("Window"));
        Assert.True(OpenPopups.Current.IsAnyOpen);
        Assert.True(BackKey.Press());
        Settle();
        var window = Assert.Single(Find.All<ProbeWindow>());
        Assert.False(first.IsDone || second.IsDone);
        Back();
        Assert.True(first.IsDone && second.IsDone && window.IsDestroyed);
        AssertFree();
    }

    [Fact]
    public void A_window_that_is_asked_for_while_it_closes_comes_anew()
    {
        Open("Window");
        var window = Find.First<ProbeWindow>()!;
        window.HideWindow();
        Windows.ShowWindow(WindowLink);
        Settle();
        Assert.NotSame(window, Assert.Single(Find.All<ProbeWindow>()));
        Assert.Equal("Dark Window", Seen());
    }

    [Fact]
    public void A_window_that_cannot_be_had_ends_the_wait()
    {
        ThrowsIn = "Layout";
        _game.Expect("Broken in Layout", times: 1);
        Routine lost = Run(Windows.ShowWindowAsync(LostLink)), unknown = Run(Windows.ShowWindow("Unknown"));
        Assert.True(unknown.IsDone);
        Open("Window");
        Assert.True(lost.IsDone);
        Assert.Equal(["Window aborted"], Heard);
        AssertFree();
    }

    [Fact]
    public void A_factory_keeps_its_windows_and_answers_everybody_who_asks_for_a_listed_one()
    {
        _game.Game.Scenes.Root!.Add(new Factory { [Kind.Plain] = WindowLink, [Kind.Lost] = LostLink });
        var (factory, got) = (Resolver.Need<Factory>(), new List<UIDisplayWindow?>());
        foreach (var kind in (Kind[])[Kind.Plain, Kind.Plain, Kind.Lost, Kind.Unlisted]) factory.ShowWindow(kind, got.Add);
        Settle();
        var window = Assert.Single(Find.All<ProbeWindow>());
        Back();
        factory.ShowWindow(Kind.Plain, got.Add);
        Assert.Equal([window, window, null, window], got);
        Assert.True(window.isVisible);
    }

    [Fact]
    public void The_level_has_popups_and_windows_by_link_too()
    {
        Resolver.Need<IInGameEntry>().EnterInGame("-1");
        Settle();
        Open("Window", "C");
        Assert.Equal(SceneType.InGame, Resolver.Need<SceneLoaderManager>().ActiveSceneType);
        Assert.Equal(["C", "Dark", "Window"], Seen().Split(' ').Order());
    }

    static Routine Run(IEnumerator steps) => CoroutineRunner.ImmortalInstance!.Run(steps);

    sealed class Factory : AssetBundleUIWindowFactory<Kind>;
}
