using System.Buffers.Text;

namespace Spindrift.Core;

/// <summary>Stores consent in the format of the IAB TCF, version 2: bits as a text, under preferences that the standard names.</summary>
public static class Tcf
{
    public const string StringKey = "IABTCF_TCString", AdditionalConsentKey = "IABTCF_AddtlConsent", AppliesKey = "IABTCF_gdprApplies";

    const int Version = 2, PolicyVersion = 4, FirstPurposeBit = 152;

    // The fields of fixed length, two empty lists of vendors, and no restrictions.
    const int Bits = 213 + 17 + 17 + 12;

    /// <summary>The purposes of the standard, by number, that each of our questions covers.</summary>
    static readonly (Consent Consent, int[] Purposes)[] s_purposes =
    [
        (Consent.Storage, [1]), (Consent.PersonalAds, [2, 3, 4]), (Consent.AdMeasurement, [7]), (Consent.Analytics, [8, 9, 10]),
    ];

    /// <param name="language">Two letters; the country as well.</param>
    public static string Write(Consent given, DateTimeOffset when, string language, string country)
    {
        var bytes = new byte[(Bits + 23) / 24 * 3];
        var tenths = when.ToUnixTimeMilliseconds() / 100;
        Put(0, 6, Version);
        Put(6, 36, tenths); // created
        Put(42, 36, tenths);        // last changed
        Put(78, 12, 2);             // the lowest number that a platform may have
        Put(90, 12, 1); // version of that platform
        PutLetters(108, language);
        Put(120, 12, 1);            // version of the list of vendors
        Put(132, 6, PolicyVersion);
        Put(138, 1, 1); // valid for this game only
        foreach (var (consent, purposes) in s_purposes)
            foreach (var purpose in purposes) Put(FirstPurposeBit + purpose - 1, 1, given.HasFlag(consent) ? 1 : 0);
        PutLetters(201, country);
        return Base64Url.EncodeToString(bytes);

        void Put(int at, int length, long value)
        {
            for (var i = 0; i < length; i++)
                if ((value >> (length - 1 - i) & 1) != 0) bytes[(at + i) / 8] |= (byte)(0x80 >> (at + i) % 8);
        }

        void PutLetters(int at, string letters)
        {
            for (var i = 0; i < Math.Min(2, letters.Length); i++) Put(at + 6 * i, 6, char.ToUpperInvariant(letters[i]) - 'A');
        }
    }

    /// <summary>Reads stored consent. A text that cannot be read allows nothing.</summary>
    public static Consent Read(string text)
    {
        var given = Consent.None;
        foreach (var (consent, purposes) in s_purposes)
            if (Array.TrueForAll(purposes, purpose => Allows(text, purpose) == true)) given |= consent;
        return given;
    }

    /// <summary>Whether the player has consented to a purpose, counted from 1. Null for a text in another format.</summary>
    public static bool? Allows(string text, int purpose)
    {
        const string Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_";
        var (place, bit) = Math.DivRem(FirstPurposeBit + purpose - 1, 6);
        if (text.Length <= place || text[0] != Digits[Version] || text.AsSpan(0, place + 1).ContainsAnyExcept(Digits)) return null;
        return (Digits.IndexOf(text[place]) & 0x20 >> bit) != 0;
    }
}
