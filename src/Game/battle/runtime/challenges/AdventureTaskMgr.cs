namespace Game.Battle;

/// <summary>The task of the current run.</summary>
[ForScripts]
public sealed class AdventureTaskMgr : CInstance<AdventureTaskMgr>
{
    private int mTaskID = -1;
    private AdventureTaskBase? mAdventureTask;

    /// <summary>Gives the run its task.</summary>
    public void InitAdventureTask()
    {
        mTaskID = GetRandomTaskID();
        mAdventureTask = AdventureTaskBase.Create($"AdventureTask{mTaskID}");
    }

    public static int GetRandomTaskID() => 1001;

    public bool IsTaskFinish() => mAdventureTask?.IsTaskFinish() ?? true;

    public string GetShowTaskString() => mAdventureTask?.GetShowTaskString() ?? $"ID:{mTaskID} is error.";

    public void SetUIUpdateEvent(Action<string>? callback) => mAdventureTask?.SetUIUpdateEvent(callback);

    public void OnHitted(EntityBase source) => mAdventureTask?.Event_OnHitted?.Invoke(source);
}
