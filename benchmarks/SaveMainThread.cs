using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;

namespace Spindrift.Bench;

/// <summary>
/// What one save of a month-old player costs the main thread, from the change to the word that it is stored, as a share of what the
/// runtime's own model needs to write that player's file to a text.
/// </summary>
sealed class SaveMainThread() : Figure("save.main_thread", "ratio")
{
    const int Times = 200, Levels = 150, States = 30, RowsOfAState = 14, Runs = 200, Visits = 90;

    static readonly JsonSerializerOptions s_plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    protected override double Round()
    {
        using var headless = new HeadlessGame();
        var game = headless.Game;
        PlayAMonth();
        // Features answer the new riches with saves of their own.
        for (var quiet = 0; quiet < 10; quiet = Saving.IsBusy ? 0 : quiet + 1) Frame();
        var purse = Resolver.Need<BaseResourcesController>();
        var document = JsonNode.Parse(game.Devices.Storage.Read(GEModulesFactory.PlayerFileName)!)!;
        Use(document);

        // A frame with a save against one without: no time passes in either, so the run stands still.
        double[] saving = new double[Times], idle = new double[Times], other = new double[Times];
        for (var i = 0; i < Times; i++)
        {
            idle[i] = Time(2, _ => Frame());
            saving[i] = Time(1, _ =>
            {
                purse.IncreaseResourceValue(Currency.Coins, -1);        // spending is the dearest: the profile notes it too
                Frame();
            });
            game.MainThread.AwaitWorkers(TimeSpan.FromSeconds(10));
            saving[i] += Time(1, _ => Frame());
            if (Saving.IsBusy) throw new InvalidOperationException($"save {i} took more than its two frames");
            other[i] = Time(1, _ => document.ToJsonString(s_plain));
        }
        return (Middle(saving) - Middle(idle)) / Middle(other);

        // Waking a worker is where a busy machine takes the processor away: sums would measure that.
        static double Middle(double[] times) => times.Order().ElementAt(Times / 2);

        void Frame()
        {
            game.Step(0);
            game.EndFrame(isSeen: false);
        }
    }

    /// <summary>Until then the runtime's model only points into the text that it was read from.</summary>
    static void Use(JsonNode? node)
    {
        foreach (var (_, member) in node as JsonObject ?? []) Use(member);
    }

    /// <summary>Half of the campaign, something of every resource, and the states of all modes and events: about 33 KB.</summary>
    static void PlayAMonth()
    {
        var purse = Resolver.Need<BaseResourcesController>();
        foreach (var resource in purse.Resources) purse.IncreaseResourceValue(resource.Name, 12345);
        foreach (var level in Resolver.Need<SimpleLevelManager>().Levels.Take(Levels)) level.Complete();
        var rows = Enumerable.Range(10, RowsOfAState)
            .Select(day => $$"""{"day":"2026-04-{{day}}","best":{{day * 731}},"place":{{day}},"claimed":true}""");
        var state = $$"""{"results":[{{string.Join(',', rows)}}]}""";
        for (var i = 0; i < States; i++) PersistentPrefsManager.Instance!.Set($"state_{i}", state);
        var (profile, now) = (UserProfileController.Instance!.UserProfile!, DateTimeProvider.Now);
        for (var i = 0; i < Runs; i++)
            profile.LevelModels.Add(new() { Level = i, StartTime = now, EndTime = now, UsedResources = { [Currency.Coins] = 300 } });
        for (var i = 0; i < Visits; i++) profile.SessionModels.Insert(0, new() { LocalID = i, StartTime = now, EndTime = now });
        while (Saving.IsBusy) Saving.Now();
    }
}
