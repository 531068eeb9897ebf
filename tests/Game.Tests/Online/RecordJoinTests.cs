/*
 * Checks that two devices that join their records end with the same, keep what counts and survive
 * records that cannot be read. Records holds two records and the expected fields in each row. Read
 * turns a text into preferences, Join lets the matching rule from s_rules write into a
 * RecordVersion, and AssertHolds compares the outcome with the expected fields. Join hands the
 * rule lookups and returns a new dictionary, so its inputs stay as they are and a test can join
 * them again in another order.
 */
using System.Text.Json.Nodes;
using Spindrift.App;

namespace Spindrift.Tests;

/// <summary>What two devices make of one record, on a Thursday at noon. Records are written with single quotes.</summary>
public sealed class RecordJoinTests
{
    /// <summary>
    /// The rules get this as the present, and the rows are built around it. A deed that is dated
    /// later is taken for the work of a wrong clock: in Unix seconds this moment is 1773316800, so
    /// of the daily bonuses at 1773000000 and 1999000000 the earlier one wins.
    /// </summary>
    static readonly DateTime s_now = new(2026, 3, 12, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Each feature contributes the rules for its own preferences. Join picks with Single, so a
    /// second rule that answers to the same preference would fail the tests here.
    /// </summary>
    static readonly List<RecordJoin> s_rules = [.. FeatureList.All().SelectMany(static feature => feature.Joins)];

    /// <summary>The record of one device, that of the other, and what both have afterwards, as far as it is told.</summary>
    public static TheoryData<string, string, string> Records => new()
    {
        // Bought time and claims.
        {
            "{'privileges_state': {'monthlyExpiresTicks': 900, 'dailyGiftClaimed': '2026-03-11'}}",
            "{'privileges_state': {'monthlyExpiresTicks': 0, 'dailyGiftClaimed': '2026-03-12', 'adFreeClaimed': '2026-03-02'}}",
            "{'privileges_state': {'monthlyExpiresTicks': 900, 'dailyGiftClaimed': '2026-03-12', 'adFreeClaimed': '2026-03-02'}}"
        },
        {   // One had a clock that was two months ahead.
            "{'privileges_state': {'dailyGiftClaimed': '2026-05-12'}}", "{'privileges_state': {'dailyGiftClaimed': '2026-03-10'}}",
            "{'privileges_state': {'dailyGiftClaimed': '2026-03-10'}}"
        },

        // Of two draws the one on which more was done; a new device's calendar takes nothing back.
        {
            """
            {'dq_state': {'currentDay': {'dayId': '2026-03-12', 'generatedAtUtc': '1', 'claimedThresholds': [1], 'claimedDailyPoints': 20,
                'quests': [{'templateId': 'A1', 'state': 3, 'rewardClaimed': true}, {'templateId': 'B1', 'state': 1, 'targetValue': 9}]},
                'loginCalendar': {'cycleDay': 5, 'streakDays': 4, 'lastClaimedAtUtc': '2026-03-12T08:00:00.0000000+00:00'}}}
            """,
            """
            {'dq_state': {'currentDay': {'dayId': '2026-03-12', 'generatedAtUtc': '2', 'claimedThresholds': [2],
                'quests': [{'templateId': 'C1', 'state': 2}, {'templateId': 'B1', 'state': 1, 'currentValue': 4, 'targetValue': 9}]},
                'loginCalendar': {'cycleDay': 2, 'streakDays': 1, 'lastClaimedAtUtc': '2026-03-12T09:00:00.0000000+00:00'}}}
            """,
            """
            {'dq_state': {'currentDay': {'dayId': '2026-03-12', 'claimedThresholds': [1, 2], 'claimedDailyPoints': 20,
                'quests': [{'templateId': 'A1', 'state': 3, 'rewardClaimed': true}, {'templateId': 'B1', 'state': 1, 'currentValue': 4}]},
                'loginCalendar': {'cycleDay': 5, 'streakDays': 4}}}
            """
        },
        {   // An exchanged quest does not come back.
            "{'dq_state': {'currentDay': {'dayId': '2026-03-12', 'quests': [{'templateId': 'A1', 'currentValue': 8, 'targetValue': 9}]}}}",
            "{'dq_state': {'currentDay': {'dayId': '2026-03-12', 'freeRerollsUsed': 1, 'quests': [{'templateId': 'A2', 'state': 1}]}}}",
            "{'dq_state': {'currentDay': {'freeRerollsUsed': 1, 'quests': [{'templateId': 'A2'}]}}}"
        },
        {
            "{'dq_state': {'currentDay': {'dayId': '2026-07-01'}}}", "{'dq_state': {'currentDay': {'dayId': '2026-03-11'}}}",
            "{'dq_state': {'currentDay': {'dayId': '2026-03-11'}}}"
        },

        // The league: more points in one week, and a prize that was claimed stays claimed.
        {
            """
            {'leaderboard_save_v1': {'cycleId': 'cycle_2', 'cycleStartTs': 1773273600, 'playerRp': 900, 'seedRp': 500,
                'pendingRewards': [{'cycleId': 'cycle_1', 'finalRank': 16}, {'cycleId': 'cycle_0', 'finalRank': 2}]}}
            """,
            """
            {'leaderboard_save_v1': {'cycleId': 'cycle_2', 'cycleStartTs': 1773273600, 'playerRp': 500, 'seedRp': 500,
                'claimedCycleRewards': ['cycle_0'], 'pendingRewards': [{'cycleId': 'cycle_1', 'finalRank': 1}]}}
            """,
            """
            {'leaderboard_save_v1': {'playerRp': 900, 'pendingRewards':
                [{'cycleId': 'cycle_0', 'finalRank': 2, 'isClaimed': true}, {'cycleId': 'cycle_1', 'finalRank': 1, 'isClaimed': false}]}}
            """
        },
        {   // A new device begins this week before it has heard that last week still waits for its prize.
            "{'leaderboard_save_v1': {'cycleId': 'cycle_1', 'cycleStartTs': 1772668800, 'playerRp': 900, 'seedRp': 500}}",
            "{'leaderboard_save_v1': {'cycleId': 'cycle_2', 'cycleStartTs': 1773273600, 'playerRp': 500, 'seedRp': 500}}",
            "{'leaderboard_save_v1': {'cycleId': 'cycle_1', 'playerRp': 900}}"
        },

        // Modes: yesterday becomes a result before today is compared, and a reward that was paid is not had again.
        {
            "{'inf_state': {'dayKey': '2026-03-11', 'dayBest': 40, 'dayRuns': 3, 'weekKey': '2026-03-08', 'weekBest': 40, 'weekRuns': 3}}",
            """
            {'inf_state': {'dayKey': '2026-03-12', 'dayBest': 7, 'dayRuns': 1, 'attemptsUsed': 1, 'weekKey': '2026-03-08', 'weekBest': 7,
                'dayResults': [{'dayKey': '2026-03-11', 'best': 20, 'place': 9}]}}
            """,
            """
            {'inf_state': {'dayKey': '2026-03-12', 'dayBest': 7, 'attemptsUsed': 1, 'weekBest': 40, 'dayResults': [],
                'pendingDays': [{'periodKey': '2026-03-11', 'best': 40}]}}
            """
        },
        {
            "{'duel_table_state': {'dayKey': '2026-03-12', 'dayResults': [{'dayKey': '2026-03-10', 'rewardIndex': 1}]}}",
            "{'duel_table_state': {'dayKey': '2026-03-12', 'weekKey': '2026-03-08', 'dayRating': 80, 'maxClaimedDayKey': '2026-03-10'}}",
            "{'duel_table_state': {'dayRating': 80, 'dayResults': [], 'maxClaimedDayKey': '2026-03-10'}}"
        },
        {
            "{'ta_state': {'dayKey': '2026-08-01', 'dayBest': 999, 'dayRuns': 9, 'weekKey': '2026-08-01', 'localDayKey': '2026-08-01'}}",
            "{'ta_state': {'dayKey': '2026-03-12', 'dayBest': 5, 'dayRuns': 1, 'dayBestUtcTicks': 3, 'weekKey': '2026-03-08'}}",
            "{'ta_state': {'dayKey': '2026-03-12', 'dayBest': 5, 'dayBestUtcTicks': 3, 'pendingDays': []}}"
        },
        {
            "{'dng_state': {'dayKey': '2026-03-12', 'freeUsed': 1, 'runs': 4, 'paidPending': true, 'paidMethod': 'gems'}}",
            "{'dng_state': {'dayKey': '2026-03-11', 'freeUsed': 3, 'runs': 5, 'wins': 2}}",
            "{'dng_state': {'dayKey': '2026-03-12', 'freeUsed': 1, 'runs': 5, 'wins': 2, 'paidPending': false, 'paidMethod': ''}}"
        },
        {
            "{'dngmap_state': {'runs': 3, 'freeUsed': 1, 'dayKey': '2026-03-12', 'run': {'active': true, 'runId': 'a', 'mana': 4}}}",
            "{'dngmap_state': {'runs': 3, 'wins': 1, 'dayKey': '2026-03-12', 'run': {'active': false, 'runId': 'a'}}}",
            "{'dngmap_state': {'runs': 3, 'wins': 1, 'freeUsed': 1, 'run': {'active': false, 'mana': 0}}}"
        },

        // The pass: one season, and one that a wrong clock has begun.
        {
            """
            {'battlePassProgress': {'EndDateTime': '2026-03-30 00:00:00', 'stage': '2', 'completed': '3', 'goldenTicket': 'False'},
                'battlePassLevelsProgress': 1, 'battlePassGroupAccepted': -1, 'battlePassSN': 1}
            """,
            """
            {'battlePassProgress': {'EndDateTime': '2026-03-30 00:00:00', 'stage': '1', 'completed': '4', 'goldenTicket': 'True'},
                'battlePassLevelsProgress': 9, 'battlePassGroupAccepted': 1, 'battlePassSN': 3}
            """,
            """
            {'battlePassProgress': {'stage': '2', 'completed': '7', 'goldenTicket': 'True'},
                'battlePassLevelsProgress': 1, 'battlePassGroupAccepted': 1, 'battlePassSN': 3}
            """
        },
        {
            """
            {'battlePassProgress': {'EndDateTime': '2026-03-30 00:00:00', 'goldenTicket': 'True', 'completed': '1', 'goldcompleted': '1'},
                'battlePassLevelsProgress': 4}
            """,
            "{'battlePassProgress': {'EndDateTime': '2026-04-27 00:00:00', 'goldenTicket': 'False'}, 'battlePassLevelsProgress': 0}",
            "{'battlePassProgress': {'EndDateTime': '2026-03-30 00:00:00', 'goldenTicket': 'True'}, 'battlePassLevelsProgress': 4}"
        },

        // A race that was won and paid is over; the next one begins with nothing.
        {
            "{'skyRaceSN': 2, 'skyRaceLevelsProgress': 6, 'skyRaceGroupEventAccepted': 1, 'skyRaceWinnersPlaices': 'Ann,0'}",
            "{'skyRaceSN': 2, 'skyRaceLevelsProgress': -1, 'skyRaceGroupEventAccepted': -1, 'skyRaceWinnersPlaices': ''}",
            "{'skyRaceSN': 2, 'skyRaceLevelsProgress': -1, 'skyRaceGroupEventAccepted': -1, 'skyRaceWinnersPlaices': ''}"
        },
        {
            "{'skyRaceSN': 3, 'skyRaceLevelsProgress': 0}", "{'skyRaceSN': 2, 'skyRaceLevelsProgress': 6}",
            "{'skyRaceSN': 3, 'skyRaceLevelsProgress': 0}"
        },

        // Offers: one showing that both have begun, and the next.
        {
            "{'*BoughtMask': 1, '*TimerStarted': 1000, '*CooldownStarted': 4600, '*CooldownEnded': 9000}",
            "{'*BoughtMask': 2, '*TimerStarted': 1060, '*CooldownStarted': 4660, '*CooldownEnded': 9060}",
            "{'*BoughtMask': 3, '*TimerStarted': 1000, '*CooldownStarted': 4600, '*CooldownEnded': 9000}"
        },
        {
            "{'*BoughtMask': 3, '*TimerStarted': 1000, '*CooldownStarted': 4600, '*CooldownEnded': 9000}",
            "{'*BoughtMask': 0, '*TimerStarted': 9000, '*CooldownStarted': 12600, '*CooldownEnded': 17000}",
            "{'*BoughtMask': 0, '*TimerStarted': 9000, '*CooldownStarted': 12600, '*CooldownEnded': 17000}"
        },

        // Numbers that only grow, and moments.
        { "{'expLvl': 9}", "{'expLvl': 10}", "{'expLvl': 10}" },
        { "{'rank': 9}", "{'rank': 3}", "{'rank': 9}" },
        { "{'LastFreePlayDay': 2}", "{'LastFreePlayDay': 1}", "{'LastFreePlayDay': 2}" },
        { "{'*_bought': 1773000000}", "{'*_bought': ''}", "{'*_bought': 1773000000}" },
        {
            "{'DailyBonusLastReceivedTimeStamp': 1773000000}", "{'DailyBonusLastReceivedTimeStamp': 1999000000}",
            "{'DailyBonusLastReceivedTimeStamp': 1773000000}"
        },
        {
            "{'giftLastRedeedTime': '2026-03-11 10:00:00'}", "{'giftLastRedeedTime': '2026-03-12 09:00:00'}",
            "{'giftLastRedeedTime': '2026-03-12 09:00:00'}"
        },
    };

    /// <summary>
    /// Each row is joined from both sides. Marks are united: the masks 1 and 2 of one showing give
    /// 3. Growing numbers are compared as numbers, so expLvl 10 beats 9, which as text would win.
    /// Values that belong together come from one device: the pass at stage 2 keeps its level
    /// progress of 1 and does not take the 9 that was reached at stage 1.
    /// </summary>
    [Theory]
    [MemberData(nameof(Records))]
    public void Whoever_hears_of_whom_both_end_with_the_same_and_keep_it(string one, string other, string expected)
    {
        var (a, b) = (Read(one), Read(other));
        // In the first inf_state row one device still stands on 2026-03-11 with a best of 40,
        // while the other has closed that day with 20 and gone on. The join stands on 2026-03-12
        // with 7 and keeps the earlier day as pending with 40; the weaker result is dropped from
        // dayResults.
        var joined = Join(a, b);
        // Each device joins with itself as mine, so a result that depended on the side would leave
        // them apart for good. The values are compared as texts, so a rule also has to give the
        // fields of an object the same order from both sides.
        Assert.Equal(joined, Join(b, a));
        // Join leaves out preferences that are empty, so a missing one is read as empty here. That
        // is how a row can expect '' for skyRaceWinnersPlaices.
        foreach (var (preference, value) in Parse(expected)) AssertHolds(value, Node(joined.GetValueOrDefault(preference, "")), preference);
        // A device may hear an old record again, or its own result back from the other. Nothing
        // may change then, which rules out adding up: completed 3 and 4 give 7, and 7 joined with
        // 4 again must stay 7.
        foreach (var earlier in new[] { a, b, joined }) Assert.Equal(joined, Join(joined, earlier));
    }

    /// <summary>
    /// The texts are empty, cut short, null, a list instead of an object, and an object in which
    /// known names hold the wrong kind of value, such as a number for a day or a word for a date.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("null")]
    [InlineData("[7]")]
    [InlineData("{'currentDay': 7, 'run': null, 'dayKey': [], 'pendingRewards': [{}], 'dayResults': [{}], 'EndDateTime': 'soon'}")]
    public void A_damaged_or_foreign_record_costs_the_other_device_nothing(string damaged)
    {
        // The rows serve only as a supply of sound records here: the first of each is used, and so
        // the damage meets every rule that has a row.
        foreach (var row in Records)
        {
            var good = Read((string)row[0]);
            // The damaged record keeps the names of the good one and gives each the same text.
            // Join needs the names, because it finds the rule by the first of them.
            var bad = good.ToDictionary(static text => text.Key, _ => damaged.Replace('\'', '"'));
            var joined = Join(good, bad);
            // Hearing the damaged record a second time must not change the result, or the device
            // would never come to rest.
            Assert.Equal(Join(joined, bad), joined);
            // Here the damaged device does the joining. No result is compared; the rule only has
            // to end without an exception.
            Join(bad, good);
        }
    }

    /// <summary>
    /// Joins as the device that holds mine and returns what it has afterwards. Mine needs at least
    /// one preference, and that first one alone picks the rule, so a record must not mix
    /// preferences of several rules.
    /// </summary>
    static Dictionary<string, string> Join(Dictionary<string, string> mine, Dictionary<string, string> theirs)
    {
        var rule = s_rules.Single(rule => rule.BeginningOf(mine.Keys.First()) != null);
        // A missing preference reads as an empty text on this side, but as null on the other, so a
        // rule has to cope with both.
        var version = new RecordVersion(preference => mine.GetValueOrDefault(preference, ""));
        // The rule writes only into the first version. The result is made of the preferences that
        // mine had and those that were written, so one that only theirs has appears only when the
        // rule has taken it over.
        rule.Join(version, new RecordVersion(theirs.GetValueOrDefault), s_now);
        // An empty text counts as none.
        return mine.Keys.Union(version.Written.Keys).Where(preference => version[preference] != "")
            .ToDictionary(static preference => preference, preference => Plain(version[preference]!));
    }

    /// <summary>
    /// Each single quote becomes a double one, so a record cannot contain an apostrophe. Text that
    /// is not a JSON object throws, which is why the damaged texts are not read through here.
    /// </summary>
    static JsonObject Parse(string text) => JsonNode.Parse(text.Replace('\'', '"'))!.AsObject();

    /// <summary>
    /// Interpolation gives a string without its quotes, a number as its digits and an object as
    /// JSON text. So {'rank': 9} becomes the preference rank with the text 9, the form in which a
    /// rule gets to see it.
    /// </summary>
    static Dictionary<string, string> Read(string device) =>
        Parse(device).ToDictionary(static text => text.Key, static text => $"{text.Value}");

    /// <summary>
    /// JSON from Read and JSON written by a rule may differ in their spacing. Writing every object
    /// anew makes equal ones equal as texts, as long as their fields have the same order. What
    /// ReadObject does not accept stays as it is.
    /// </summary>
    static string Plain(string text) => StrictJson.ReadObject(text) is null ? text : JsonNode.Parse(text)!.ToJsonString();

    /// <summary>
    /// Only a text that begins with a brace is parsed. Any other becomes a JSON string, so a stored
    /// 9 arrives as the text 9 and still matches the number in a row, because leaves are compared
    /// as texts.
    /// </summary>
    static JsonNode? Node(string text) => text.StartsWith('{') ? JsonNode.Parse(text) : text;

    /// <summary>Lists are whole, and records have at least these fields.</summary>
    static void AssertHolds(JsonNode? expected, JsonNode? actual, string path)
    {
        if (expected is JsonObject record)
        {
            // A field that the actual record lacks comes back as null, which reads as empty at a
            // leaf and fails unless '' is expected. The path grows on the way down, for example to
            // inf_state.pendingDays[0].best.
            foreach (var (name, value) in record) AssertHolds(value, actual![name], $"{path}.{name}");
        }
        else if (expected is JsonArray list)
        {
            // The path stands on both sides only to appear in the message of a failure. The
            // lengths are compared first, so the loop cannot run past the end, and an expected []
            // demands an empty list.
            Assert.Equal((path, list.Count), (path, actual!.AsArray().Count));
            // The place in the list counts too: cycle_0 is expected before cycle_1, although the
            // first device lists its pending rewards the other way round.
            for (var i = 0; i < list.Count; i++) AssertHolds(list[i], actual[i], $"{path}[{i}]");
        }
        else
        {
            // Turned into text, the number 9 and the string '9' are equal, so a row need not
            // repeat how a value was stored.
            Assert.Equal((path, $"{expected}"), (path, $"{actual}"));
        }
    }
}
