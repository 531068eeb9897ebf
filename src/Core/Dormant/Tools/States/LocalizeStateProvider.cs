namespace Spindrift.Dormant;

/// <summary>The new key shows when the element next reads its text.</summary>
public sealed class LocalizeStateProvider : InternalStateElementProvider<BaseLocalize, LocalizeStateProvider.LocalizeBaseState>
{
    public sealed class LocalizeBaseState : BaseState
    {
        public string key = "";
    }

    protected override void Apply(BaseLocalize element, LocalizeBaseState state) => element.key = state.key;
}
