/*
 * Creates the rival's ball from a template, prepares it and registers it with the level manager
 * last. Without a template it logs an error and registers nothing.
 */
namespace Spindrift.Modes;

public static class DuelBotSpawner
{
    /// <summary>Places the rival's ball opposite the player's. It is removed when the duel is decided.</summary>
    public static void Spawn(Func<PlayerController>? template, DuelLevelManager owner, float fixedDamagePerHit)
    {
        if (template is null)
        {
            Log.Error("DuelBotSpawner: no duel bot blueprint assigned.");
            return;
        }
        var bot = template();
        (bot.IsDuelBot, bot.DuelBotFixedDamage) = (true, fixedDamagePerHit);
        // Mirrors the position through the origin: a player at (2, -3) puts the bot at (-2, 3).
        bot.SetPosition(-owner.PlayerPosition.X, -owner.PlayerPosition.Y);
        owner.Root.Add(bot.Object);
        bot.InitializeAsDuelBot(owner);
        bot.Activate(true);
        bot.SetGravityScale(1);
        bot.SetPowerTint(DuelLevelManager.BotBaseTint);
        owner.RegisterBot(bot);
    }
}
