using System.Numerics;

namespace Spindrift.Framework;

/// <summary>An object of a pool: on while it is handed out, off and put away while it is parked.</summary>
public class PoolableScriptlet : Component, IPoolableObject
{
    /// <summary>Where it is parked; the scene's <see cref="PoolStorageParent"/> unless it is set.</summary>
    public SceneObject? parentOnRelease;

    SceneLoaderManager? _sceneLoaderManager;
    Tween? _delayedRelease;
    bool _isReleased = true, _goesWithScene;

    public event Action<IPoolableObject>? readyToReleaseEventHandler, OnObjectDestroying;

    public bool IsFromPool { get; set; }

    /// <summary>It is destroyed if it is handed out when a scene begins to load.</summary>
    public virtual bool ReleaseOnSceneChange => true;

    public virtual void initialized()
    {
        IsFromPool = true;
        Object.ActiveSelf = false;
    }

    public virtual void busy()
    {
        if (IsDestroyed) return;
        _isReleased = false;
        Object.ActiveSelf = true;
        onBusy();
    }

    public virtual void release()
    {
        if (IsDestroyed) return;
        _delayedRelease?.Cancel();          // or it would be taken from its next user
        Object.ActiveSelf = false;
        parentOnRelease = parentOnRelease.Live() ?? S.DI<PoolStorageParent>().Live()?.Object;
        if (parentOnRelease != null) Object.SetParent(parentOnRelease, keepWorldPlace: false);
        (Object.Position, Object.Scale, Object.Rotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
        _isReleased = true;
    }

    /// <summary>Goes back now, or after so many seconds of game time.</summary>
    public virtual void onReadyToRelease(float? delay = null)
    {
        _delayedRelease?.Cancel();
        if (delay > 0) _delayedRelease = CoroutineRunner.ImmortalInstance?.Object.Later(delay.Value, SendReadyToReleaseEvent);
        else SendReadyToReleaseEvent();
    }

    public void SendReadyToReleaseEvent()
    {
        if (!_goesWithScene) readyToReleaseEventHandler?.Invoke(this);
    }

    protected virtual void onBusy() { }

    protected override void Wake()
    {
        if (!ReleaseOnSceneChange) return;
        _sceneLoaderManager = D.I<SceneLoaderManager>();
        _sceneLoaderManager?.SceneLoadStart += OnSceneLoadStart;
    }

    protected override void Destroyed()
    {
        _sceneLoaderManager?.SceneLoadStart -= OnSceneLoadStart;
        OnObjectDestroying?.Invoke(this);
    }

    void OnSceneLoadStart(string scene)
    {
        if (_isReleased) return;
        _goesWithScene = true;
        Object.Destroy();
    }
}
