namespace Spindrift.Tests;

/// <summary>Writes down every hook that runs on it, and can be told what to do in one of them.</summary>
sealed class Teller : Component
{
    public required List<string> Told;
    public string Name = "";
    [NotStored] public Dictionary<string, Action<Teller>> Does = [];

    protected override void Wake() => Tell("wake");

    protected override void Enable() => Tell("enable");

    protected override void Start() => Tell("start");

    protected override void Update() => Tell("update");

    protected override void LateUpdate() => Tell("late");

    protected override void Quitting() => Tell("quit");

    protected override void Disable() => Tell("disable");

    protected override void Destroyed() => Tell("destroyed");

    void Tell(string hook)
    {
        Told.Add(Name == "" ? hook : $"{Name} {hook}");
        Does.GetValueOrDefault(hook)?.Invoke(this);
    }
}
