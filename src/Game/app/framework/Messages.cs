using Mvc.Interfaces;
using Mvc.Patterns;

/// <summary>An event that can be sent later.</summary>
[Serializable]
public sealed class EventItem
{
    public int EventID;
    public string? EventDesc;
    public List<string> ParameterDescs = [];
    public object?[]? Parameters;
    public float DelayTime;
    public float NowTime;
    public bool IsLeaveSceneInvalid = true;
    public int SendSceneID;

    /// <summary>The same event, not yet on its way.</summary>
    [ForScripts]
    public EventItem Copy() => new() { EventID = EventID, EventDesc = EventDesc, ParameterDescs = [.. ParameterDescs] };

    [ForScripts]
    public void OnReset()
    {
        Parameters = null;
        DelayTime = 0;
        NowTime = 0;
        IsLeaveSceneInvalid = true;
    }
}

/// <summary>What a message carries. It is used again after its release.</summary>
[ForScripts]
public class MSGArgs
{
    public int ArgsType { get; private set; }

    public bool Free { get; private set; }

    public void SetArgsType(int type) => ArgsType = type;

    public virtual void Spwan() => Free = false;

    public virtual void Recycle() => Release();

    public virtual void Release()
    {
        Clear();
        Free = true;
    }

    public virtual void SetActive(bool isActive)
    {
    }

    public virtual void Clear()
    {
    }
}

/// <summary>Whether a scene begins or ends.</summary>
public enum SCENE_LOAD_STATE
{
    ENTER = 0,
    EXIT = 1,
}

/// <summary>Says that a scene begins or ends.</summary>
public sealed class ArgsSceneLoad : MSGArgs
{
    [ForScripts]
    public SCENE_LOAD_STATE State { get; private set; }

    [ForScripts]
    public void SetData(SCENE_LOAD_STATE state) => State = state;
}

/// <summary>Takes any notification and does nothing with it.</summary>
public sealed class MainModuleCommand : SimpleCommand
{
    public override void Execute(INotification notification)
    {
    }
}

// Nothing in the game uses the following two.
public sealed class WizardDefine;

public sealed class Interesting;
