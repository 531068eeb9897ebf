namespace Spindrift.Dormant;

/// <summary>Has no amount, for a view that only needs to know when it is frozen.</summary>
public sealed class FakeResourceRepresentation(string viewName) : ResourceRepresentation(viewName)
{
    public override bool IsResourceFull => true;

    protected override long Source => 0;

    protected override void SourceChanged(long previous) { }
}
