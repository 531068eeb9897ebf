using System.Numerics;

namespace Spindrift.Framework;

/// <summary>A pooled object: active while in use, otherwise inactive and kept below another object.</summary>
public class PoolableScriptlet : Component, IPoolableObject
{
    /// <summary>The parent while unused; null for the scene's <see cref="PoolStorageParent"/>.</summary>
    public SceneObject? parentOnRelease;

    SceneLoaderManager? _sceneLoaderManager;
    Tween? _delayedRelease;
    bool _isReleased = true, _goesWithScene;

    public event Action<IPoolableObject>? readyToReleaseEventHandler, OnObjectDestroying;

    public bool IsFromPool { get; set; }

    /// <summary>Whether it is destroyed if it is in use when a scene starts to load.</summary>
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
        _delayedRelease?.Cancel();          // otherwise it would be taken away from its next user
        Object.ActiveSelf = false;
        parentOnRelease = parentOnRelease.Live() ?? S.DI<PoolStorageParent>().Live()?.Object;
        if (parentOnRelease != null) Object.SetParent(parentOnRelease, keepWorldPlace: false);
        (Object.Position, Object.Scale, Object.Rotation) = (Vector3.Zero, Vector3.One, Quaternion.Identity);
        _isReleased = true;
    }

    /// <summary>Returns the object to the pool, now or after a delay in game seconds.</summary>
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
