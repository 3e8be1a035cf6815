/*
 * Gives a manager its life cycle: Initialize and Create call hooks that a subclass can override
 * and record success, the Set methods change its flags, and Release clears them. Framework calls
 * Initialize, then Create, and reads the flags for fixed and late updates. These start as false,
 * so such turns must be switched on.
 */
using System.Runtime.CompilerServices;

public abstract partial class LogicObject
{
    private const int Success = 1;

    public bool IsInitialize { get; private set; }

    public bool IsCreate { get; private set; }

    public bool IsUpdate { get; private set; }

    public bool IsLateUpdate { get; private set; }

    public bool IsFixedUpdate { get; private set; }

    public bool IsUseGUI { get; private set; }

    public bool IsUseDrawGizmos { get; private set; }

    public bool IsRelease { get; private set; }

    /// <summary>
    /// The hook runs on every call, and a success stays: results 1 and then 0 leave the flag true.
    /// </summary>
    public void Initialize() => IsInitialize |= Succeeds(OnInitialize());

    public void Create() => IsCreate |= Succeeds(OnCreate());

    /// <summary>Ends it: it has no turns any more.</summary>
    public void Release()
    {
        SetUpdate(false);
        SetFixedUpdate(false);
        SetLateUpdate(false);
        SetUseSystemGUI(false);
        SetUseDrawGizmos(false);
        // Framework.OnRelease passes over a manager with this flag, so its OnRelease hook is not
        // called from there.
        IsRelease = true;
        IsInitialize = false;
        IsCreate = false;
    }

    public void SetUpdate(bool value) => IsUpdate = value;

    public void SetFixedUpdate(bool value) => IsFixedUpdate = value;

    public void SetLateUpdate(bool value) => IsLateUpdate = value;

    public void SetUseSystemGUI(bool value) => IsUseGUI = value;

    public void SetUseDrawGizmos(bool value) => IsUseDrawGizmos = value;

    public virtual int OnInitialize() => Success;

    public virtual int OnCreate() => Success;

    /// <summary>
    /// Framework.Update ignores the returned code.
    /// </summary>
    public virtual int OnUpdate() => Success;

    public virtual void OnFixedUpdate()
    {
    }

    public virtual void OnLateUpdate()
    {
    }

    public virtual void OnGUI()
    {
    }

    public virtual void OnRelease()
    {
    }

    public virtual void OnDrawGizmos()
    {
    }

    public virtual void OnGameRePlay()
    {
    }

    public virtual void OnGamePause()
    {
    }

    public virtual void OnGameQuit()
    {
    }

    public virtual void OnApplicationQuit()
    {
    }

    /// <summary>
    /// The caller's name is filled in for operation: when OnCreate returns 0, this calls Track with
    /// 0 and "Create" and returns false.
    /// </summary>
    private bool Succeeds(int code, [CallerMemberName] string operation = "")
    {
        if (code != Success)
            Track(code, operation);
        return code == Success;
    }
}
