namespace Spindrift.PublisherSdk;

/// <summary>One consent form: its number over the player's lifetime, the answer, and how long it took.</summary>
public sealed class CmpInfo(int num)
{
    readonly double _opened = Engine.Time.Real;

    public int Num => num;

    public string TcfString { get; private set; } = "";

    public string AdditionalConsents { get; private set; } = "";

    /// <summary>Real seconds until the form was answered.</summary>
    public float Time { get; private set; }

    public void Update()
    {
        TcfString = AppUtility.GetCachedStringValue(Tcf.StringKey);
        AdditionalConsents = AppUtility.GetCachedStringValue(Tcf.AdditionalConsentKey);
        Time = (float)(Engine.Time.Real - _opened);
    }
}
