namespace Spindrift.Dormant;

/// <summary>Changes the key of a text. The new text appears when the element is next refreshed.</summary>
public sealed class LocalizeStateProvider : InternalStateElementProvider<BaseLocalize, LocalizeStateProvider.LocalizeBaseState>
{
    public sealed class LocalizeBaseState : BaseState
    {
        public string key = "";
    }

    protected override void Apply(BaseLocalize element, LocalizeBaseState state) => element.key = state.key;
}
