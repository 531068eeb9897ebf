namespace Spindrift.Tests;

public sealed class RateUsTests : IDisposable
{
    readonly HouseReview _store = new();
    readonly RateUsConfig _config = new();
    readonly List<string> _told = [];
    readonly TestSdk _sdk;
    readonly RateUsPopup _popup;

    public RateUsTests()
    {
        _sdk = new TestSdk().Connect<IStoreReview>(_store);
        _popup = new RateUsPopup(_config);
        _popup.OnRated += () => _told.Add("rated");
        _popup.OnClose += () => _told.Add("closed");
    }

    public void Dispose() => _sdk.Dispose();

    /// <summary>
    /// Three stars rate but lead nowhere. From four on the native card is shown if it is enabled
    /// and the store does not refuse; otherwise the store page opens in the browser.
    /// </summary>
    [Theory]
    [InlineData(3, true, false, "nothing")]
    [InlineData(4, true, false, "card")]
    [InlineData(5, false, false, "browser")]
    [InlineData(5, true, true, "browser")]
    public void Four_stars_or_more_lead_to_the_store(int stars, bool isNative, bool isRefused, string follows)
    {
        (_config.ShowNative, _store.Refuses) = (isNative, isRefused);
        Open();
        Tap(stars);
        Assert.Equal(stars, Find.All<RateUsStar>().Count(static star => star.IsLit));
        // The tap alone ends the popup within this second; no button is pressed.
        _sdk.Game.Play(1);
        Assert.Equal(["rated"], _told);
        Assert.False(_popup.Object.Active);
        Assert.Equal(follows == "card", Find.First<ThanksCard>() != null);
        Assert.Equal(follows == "browser" ? [StudioPages.Store] : [], ((PlainMachine)Game.Current.Devices.Machine).Opened);
    }

    [Fact]
    public void It_ends_once_each_time_and_each_review_has_a_ticket_of_its_own()
    {
        Open();
        BackKey.Press();
        for (var i = 0; i < 2; i++)
        {
            // Shows the same popup again without Open, so its state must be fresh or the second
            // round would not rate.
            _popup.Object.ActiveSelf = true;
            _sdk.Game.Play(0.5f);
            Tap(5);
            // The tap has already begun the ending, and this click must not add a second "rated".
            Find.All<PushButton>().Single(static button => button.Text == "stars_rate").Click();
            _sdk.Game.Play(1);
            Assert.Single(Find.All<ThanksCard>()).Dismiss();
        }
        Assert.Equal(["closed", "rated", "rated"], _told);
    }

    [Fact]
    public void One_that_is_turned_off_does_not_show()
    {
        _config.IsEnabled = false;
        Open();
        Assert.False(_popup.Object.Active);
        // False means that nothing took the key, so a disabled popup leaves no handler behind.
        Assert.False(BackKey.Press());
    }

    void Open()
    {
        _popup.Open();
        _sdk.Game.Play(0.5f);
    }

    void Tap(int star)
    {
        // Stars count from 1 and the list from 0. ToScreen turns the star's own origin into the
        // point to touch.
        var at = Find.All<RateUsStar>()[star - 1].Object.Box!.ToScreen(default);
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            ((ScriptedInput)Game.Current.Devices.Input).Touch(at, phase);
            _sdk.Game.Step();
        }
    }
}
