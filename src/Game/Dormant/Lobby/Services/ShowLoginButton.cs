namespace Spindrift.Dormant;

/// <summary>Hides a sign-in button while the setting for a simulated sign-in is on.</summary>
public sealed class ShowLoginButton : Component
{
    public required SceneObject _loginButton;

    GameSettings? _gameSettings;

    public void UpdateLoginButton(bool setEnabled) => _loginButton.ActiveSelf = setEnabled;

    public void OnFbFakeLoginChanged() => UpdateLoginButton(_gameSettings is not { fbFakeLogin: true });

    protected override void Enable() => Follow();

    protected override void Start() => Follow();

    protected override void Destroyed() => _gameSettings?.fbFakeLoginChangedEvent -= OnFbFakeLoginChanged;

    /// <summary>Follows the setting even while disabled, since the button may be its own object.</summary>
    void Follow()
    {
        if (_gameSettings != null || (_gameSettings = Resolver.Find<GameSettings>()) is null) return;
        _gameSettings.fbFakeLoginChangedEvent += OnFbFakeLoginChanged;
        OnFbFakeLoginChanged();
    }
}
