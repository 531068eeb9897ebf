/*
 * Checks the random helpers: weighted picking, bags that empty before refilling, picking an index
 * by probability, and shuffles. Chance is tested by drawing 3000 times and allowing a range around
 * the expected share, so changed weights need new ranges. The other tests avoid chance by using
 * options with only one possible outcome or by sorting before they compare.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ChanceTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Options that are never drawn have no entry in the result, so the keys alone show what was
    /// possible.
    /// </summary>
    static Dictionary<string, int> Draw(RandomizerByProbability<string> picker, int times = 3000) =>
        Enumerable.Range(0, times).Select(_ => picker.Next()!).CountBy(x => x).ToDictionary();

    [Fact]
    public void Options_come_as_often_as_they_weigh()
    {
        // The weights add up to 6, so a is expected 3000 / 6 = 500 times and d 1500 times, while c
        // with weight 0 must never come.
        var picker = new RandomizerByProbability<string>(new Dictionary<string, float> { ["a"] = 1, ["b"] = 2, ["c"] = 0, ["d"] = 3 });
        var drawn = Draw(picker);
        Assert.Equal(["a", "b", "d"], drawn.Keys.Order());
        Assert.InRange(drawn["a"], 400, 600);
        Assert.InRange(drawn["d"], 1350, 1650);

        picker.SetOrAddProbability("e", 6);
        picker.SetOrAddProbability("d", 0);
        // Only SetOrAddProbability adds options; for an unknown one this does nothing. The weights
        // are now 1 + 2 + 6 = 9, which gives e two thirds, about 2000 draws.
        picker.SetProbability("nobody", 100);
        Assert.InRange(Draw(picker)["e"], 1850, 2150);
        Assert.Equal((5, 3, 0), (picker.AllOptions.Count(), picker.PossibleOptionsCount, picker.GetProbability("nobody")));
        // Six values for five options are refused.
        Assert.Throws<ArgumentOutOfRangeException>(() => picker.SetProbabilities([1, 1, 1, 1, 1, 1]));
    }

    [Fact]
    public void Options_can_be_left_out_for_a_while()
    {
        var picker = new RandomizerByProbability<string>(["a", "b", "c"], [0, 0, 5]);
        Assert.Equal(["c"], Draw(picker).Keys);
        picker.Exclude("c");
        // With c left out only weights of 0 remain. HasAnythingToGenerate is then false, yet Next
        // still gives b, since options are left.
        Assert.Equal(["b"], Draw(picker).Keys);
        Assert.Equal((false, true, 5), (picker.HasAnythingToGenerate, picker.HasElements, picker.GetProbability("c")));
        // Excluding shows c with 0 in this list, while GetProbability above still knows its 5 for
        // the time it returns.
        Assert.Equal([0, 0, 0], picker.OptionsWithProbabilities.ToList().ConvertAll(item => item.prob));

        // The copy takes over the exclusion of c and keeps it for itself: after the original is
        // cleared, the copy still gives b.
        var copy = new RandomizerByProbability<string>(picker);
        foreach (var option in picker.AllOptions) picker.Exclude(option);
        Assert.Null(picker.Next());
        picker.Include("a");
        Assert.Equal("a", picker.Next());
        picker.ClearExcluded();
        Assert.Equal(("c", "b"), (picker.Next(), copy.Next()));
    }

    [Fact]
    public void A_bag_hands_out_everything_before_it_begins_again()
    {
        int[] all = [1, 2, 3, 4, 5];
        var bag = new Randomizer<int>(all, autoReshuffle: true);
        // Five draws make one round, and sorting each round shows that no number is missing or
        // repeated before the bag refills.
        var rounds = Enumerable.Range(0, 20).Select(_ => string.Join(' ', all.Select(_ => bag.Next()))).ToList();
        Assert.All(rounds, round => Assert.Equal("1 2 3 4 5", string.Join(' ', round.Split(' ').Order())));
        // Five numbers have 120 orders, so more than 5 different ones in 20 rounds is practically
        // certain if the bag is shuffled anew.
        Assert.True(rounds.Distinct().Count() > 5);

        var steady = new Randomizer<int>(all, autoReshuffle: false);
        var single = new Randomizer<int>([7], autoReshuffle: true);
        var turns = new RandomizerContainer<int>([steady, single]);
        // The container takes one from each bag in turn. The steady bag keeps its given order and
        // begins again with 1 after its fifth number.
        Assert.Equal([1, 7, 2, 7, 3, 7, 4, 7, 5, 7, 1], Enumerable.Range(0, 11).Select(_ => turns.Next()));
        Assert.Equal(0, new Randomizer<int>([], autoReshuffle: true).Next());
    }

    [Fact]
    public void A_place_is_picked_by_its_probability()
    {
        var drawn = Enumerable.Range(0, 3000).CountBy(_ => RNGesus.GetRandomIndex([0.2f, 0.3f, 0.5f])).ToDictionary();
        Assert.InRange(drawn[0], 500, 700);
        Assert.InRange(drawn[2], 1350, 1650);
        // A single probability of 0.1 still gives index 0, as there is nothing else to pick; -1 is
        // kept for an empty list.
        Assert.Equal((0, -1), (RNGesus.GetRandomIndex([0.1f]), RNGesus.GetRandomIndex(Array.Empty<IRandomStruct>())));
    }

    [Fact]
    public void Shuffles_keep_every_element()
    {
        List<int> all = [.. Enumerable.Range(0, 50)], list = [.. all];
        VNRandom.ShuffleList(list);
        // A shuffle could leave the order unchanged, but with 50 elements the chance is 1 in 50!,
        // which never matters in practice.
        Assert.NotEqual(all, list);
        Assert.Equal(all, list.Order());
        Assert.Equal(all, VNRandom.ShuffleArray(all.AsEnumerable()).Order());
        // Asking for more elements than there are must not fail, and still brings all 50.
        Assert.Equal(50, VNRandom.GetRandomElements(70, all.ToArray()).Distinct().Count());
        Assert.Equal(3, VNRandom.GetRandomElements(3, all.ToArray()).Length);
        // The upper bound is left out, so 0 to 1 can only give 0; equal bounds give that value.
        Assert.Equal((3, 0), (VNRandom.RandomValue(3, 3), VNRandom.RandomValue(0, 1)));
        Assert.Matches("^[A-Za-z0-9]{40}$", VNRandom.GetRandomString(40));
    }
}
