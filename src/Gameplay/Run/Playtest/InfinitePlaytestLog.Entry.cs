/*
 * Builds one line of the playtest log as JSON text. The buffer starts with the opening brace, the
 * Add methods append members through Put and return the same entry for chaining, and Write adds
 * the closing brace and sends the line to the open log.
 */
using System.Globalization;
using System.Text;

namespace Spindrift.Gameplay;

public static partial class InfinitePlaytestLog
{
    /// <summary>A line under construction. Its members are written in the order in which they are added.</summary>
    public sealed class Entry
    {
        readonly StringBuilder _sb = new("{", 256);

        /// <summary>
        /// Null becomes a bare JSON null, while an empty string becomes a pair of quotes.
        /// </summary>
        public Entry Add(string key, string? value)
        {
            if (value is null) return Put(key, "null");
            // Put writes the key and the opening quote; the escaped letters and the closing quote
            // follow directly.
            Put(key, "\"");
            foreach (var letter in value) _sb.Append(Escaped(letter));
            _sb.Append('"');
            return this;
        }

        public Entry Add(string key, long value) => Put(key, value.ToString(CultureInfo.InvariantCulture));

        public Entry Add(string key, bool value) => Put(key, value ? "true" : "false");

        /// <summary>
        /// Keeps at most three decimals, so 0.12345 is written as 0.123. NaN and infinity become
        /// null, because JSON has no numbers for them.
        /// </summary>
        public Entry Add(string key, double value) =>
            Put(key, double.IsFinite(value) ? value.ToString("0.###", CultureInfo.InvariantCulture) : "null");

        /// <summary>Adds the number of rings that the run has passed; -1 outside of a level.</summary>
        public Entry AddScore() => Add("score", LevelManager.Instance?.RingsPassed ?? -1);

        public Entry AddRing(Ring? ring) => ring is null ? this
            : Add("hp_max", ring.BakedHP).Add("hp_left", ring.HP).Add("scale", ring.Scale)
                .Add("gate", ring.IsGate).Add("clock", ring.IsClock);

        /// <summary>
        /// Members whose source is absent are left out, so lines can differ in their keys.
        /// </summary>
        public Entry AddPlayerState()
        {
            Add("dmg", GameManager.SDamage).Add("crit_chance", GameManager.SCritChance).Add("crit_factor", GameManager.SCritFactor)
                .Add("speed", GameManager.SSpeed).Add("income", GameManager.SIncomeCash).Add("cash_wave", GameManager.SCashWave);
            if (Resolver.Find<IGlobalVariables>() is { } variables) Add("sof1", variables.GetCurrency(Currency.Cash));
            return ControlButtonController.Instance is { } buttons
                ? AddUpgrade("dmg", buttons.DamageButton).AddUpgrade("inc", buttons.IncomeButton)
                : this;
        }

        /// <summary>
        /// The run's share is the total minus the button's UpgradeLevel: 12 in total with 9 from
        /// there gives 3.
        /// </summary>
        public Entry AddUpgrade(string prefix, BarLevelBoostsButton button) =>
            Add(prefix + "_lvl", button.CurrentTotalLevel).Add(prefix + "_lvl_run", button.CurrentTotalLevel - button.UpgradeLevel);

        /// <summary>
        /// Looks up the writer only now; if the log was closed since the entry began, the line is
        /// dropped.
        /// </summary>
        public void Write() => Now.Writer?.WriteLine(_sb + "}");

        static string Escaped(char letter) => letter switch
        {
            '\t' => @"\t",
            '\n' => @"\n",
            '\r' => @"\r",
            '"' or '\\' => $@"\{letter}",
            < ' ' => $@"\u{(int)letter:x4}",
            _ => letter.ToString(),
        };

        Entry Put(string key, string value)
        {
            // A length of 1 means that only the opening brace is there, so the first member gets
            // no comma. Keys are not escaped and must be plain text.
            if (_sb.Length > 1) _sb.Append(',');
            _sb.Append('"').Append(key).Append("\":").Append(value);
            return this;
        }
    }
}
