/*
 * Puts each ending in the inherited table to four ways of asking for an ad, with a
 * ScriptedProvider in place of a network. Rows pairs formats with endings, and the theory starts a
 * game, keeps its provider and passes Ask to the inherited Check. The provider field has to be set
 * before Check, because Script works on it.
 */
using Spindrift.Ads;

namespace Spindrift.Tests;

/// <summary>From a location's ad, or the manager's door, to a scripted provider.</summary>
public sealed class ManagerEndingTests : AdEndings
{
    ScriptedProvider _provider = null!;

    public static TheoryData<string, AdEnding> Rows()
    {
        TheoryData<string, AdEnding> rows = [];
        foreach (var format in new[] { "location", "callback", "interstitial", "interstitial for a reward" })
            foreach (var ending in Table.Keys) rows.Add(format, ending);
        return rows;
    }

    [Theory]
    [MemberData(nameof(Rows))]
    public void Every_request_gets_one_answer_and_leaves_the_game_as_it_was(string format, AdEnding ending)
    {
        // Only the reward format needs the extra setting, which lets an interstitial stand in for
        // a rewarded ad.
        var instead = format.EndsWith("reward") ? """, "interstitialsForReward": { "startAfterRewardInSession": 0 } """ : "";
        using var ads = new AdsGame(HangGuard + instead).Begun();
        _provider = ads.Provider;
        var paid = 0;
        Check(ads.Game, ending, format.StartsWith("interstitial") ? Table[ending].Interstitial : Table[ending].Rewarded, Ask);
        Assert.Equal(format == "interstitial" ? 0 : paid, new AdQuery { Type = AdsType.Rewarded }.Count(AdsGame.History));
        Assert.All(_provider.Shown, shown => Assert.Equal(format.StartsWith("interstitial"), shown == "interstitial"));

        void Ask(Action<bool> answer)
        {
            // Adding to the parameter makes a combined delegate, so a second successful answer
            // would raise paid to 2 and break the comparison with the history.
            answer += isSuccess => paid += isSuccess ? 1 : 0;
            if (format == "callback") AdsGame.Manager.ShowRewarded(AdsGame.Place, answer);
            else if (format == "interstitial") AdsGame.Manager.ShowInterstitial(AdsGame.Break, result => answer(result.IsFinished));
            else CoroutineRunner.ImmortalInstance!.Run(Watch(answer));
        }

        static IEnumerator Watch(Action<bool> answer)
        {
            AdsGame.Ad().GetReady();
            var watch = AdsGame.Ad().Watch(addVisitModel: true, null);
            yield return watch;
            answer(watch.Result!.IsFinished);
        }
    }

    protected override void Script(AdEnding ending)
    {
        _provider.Next = ending;
        // Deinitializing clears the showing flag, which an ending such as Stays leaves up and
        // which would make the provider unready.
        _provider.Deinitialize();
        if (AdsGame.Manager.EnabledForDevice) _provider.Initialize();
        if (ending == AdEnding.NoneLoaded) _provider.HasFill = false;
        else _provider.Fill();
    }
}
