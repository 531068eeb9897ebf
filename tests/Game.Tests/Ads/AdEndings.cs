namespace Spindrift.Tests;

public enum AdEnding
{
    // What the other end does.
    Watched,
    ClosedEarly,
    RewardLate,
    DisplayFails,
    Silence,
    NoneLoaded,
    OtherThread,
    AnswersTwice,
    Throws,

    /// <summary>It opens, and goes without a word.</summary>
    Vanishes,

    /// <summary>It opens, and never closes.</summary>
    Stays,

    // What the game does while an ad plays that would be watched.
    SecondRequest,
    SceneChange,
    HangGuard,
}

/// <summary>
/// Every way in which an ad ends, for any stretch of the road: derive, say how to ask and how to make the other end behave, and hand
/// <see cref="Check"/> the rows of <see cref="Table"/> that apply.
/// </summary>
public abstract class AdEndings
{
    public const string Planted = "planted";

    /// <summary>For the document of the game under test.</summary>
    protected const string HangGuard = """ "preload_settings": { "disableOnANR": true } """;

    /// <summary>Whether a rewarded ad pays, and whether an interstitial counts as shown, which it does once it is on the screen.</summary>
    protected static readonly Dictionary<AdEnding, (bool Rewarded, bool Interstitial)> Table = new()
    {
        [AdEnding.Watched] = (true, true),
        [AdEnding.ClosedEarly] = (false, true),
        [AdEnding.RewardLate] = (true, true),
        [AdEnding.DisplayFails] = (false, false),
        [AdEnding.Silence] = (false, false),
        [AdEnding.NoneLoaded] = (false, false),
        [AdEnding.OtherThread] = (true, true),
        [AdEnding.AnswersTwice] = (true, true),
        [AdEnding.Throws] = (false, false),
        [AdEnding.Vanishes] = (false, true),
        [AdEnding.Stays] = (false, true),
        [AdEnding.SecondRequest] = (true, true),
        [AdEnding.SceneChange] = (true, true),
        [AdEnding.HangGuard] = (false, true),
    };

    /// <summary>Seconds in which an ad ends by itself or is given up, and the next one is loaded.</summary>
    protected virtual float Seconds => 8;

    /// <summary>Makes the next ad end so. <see cref="AdEnding.Watched"/> also undoes every earlier fault.</summary>
    protected abstract void Script(AdEnding ending);

    /// <param name="ask">Asks for an ad, and hands on each answer: whether it was a success.</param>
    private protected void Check(TestGame game, AdEnding ending, bool isSuccess, Action<Action<bool>> ask)
    {
        List<bool> first = [], second = [], next = [];
        if (ending == AdEnding.Throws) game.Expect(Planted, times: 1);
        Script(ending);
        ask(first.Add);
        game.Play(0.5f);
        if (Table[ending].Interstitial) Assert.True(AdsGame.IsSilent);

        if (ending == AdEnding.SecondRequest) ask(second.Add);
        if (ending == AdEnding.SceneChange) Resolver.Need<SceneLoaderManager>().LoadScene(AdsGame.NextScene);
        if (ending == AdEnding.HangGuard) AdsGame.Manager.OnPossibleANR();
        game.Step(2);
        if (ending == AdEnding.SecondRequest) Assert.True(AdsGame.IsSilent);
        if (ending == AdEnding.Stays) game.Step(1800, seconds: 0.1f);
        game.Play(Seconds);

        Assert.Equal([isSuccess], first);
        Assert.Equal(ending == AdEnding.SecondRequest ? [false] : [], second);
        Assert.Equal((false, 1), (AdsGame.IsSilent, Time.Scale));

        Script(AdEnding.Watched);
        game.Play(Seconds);
        ask(next.Add);
        game.Play(Seconds);
        Assert.Equal([ending != AdEnding.HangGuard], next);
        Assert.Single(first);
        Assert.False(AdsGame.IsSilent);
    }
}
