/*
 * Holds the run's current task and forwards questions and hits to it, with fallback answers while
 * there is none. InitAdventureTask creates the task by a name built from its number.
 */
namespace Game.Battle;

/// <summary>The task of the current run.</summary>
[ForScripts]
public sealed class AdventureTaskMgr : CInstance<AdventureTaskMgr>
{
    private int taskID = -1;
    private AdventureTaskBase? adventureTask;

    /// <summary>Gives the run its task.</summary>
    public void InitAdventureTask()
    {
        taskID = GetRandomTaskID();
        adventureTask = AdventureTaskBase.Create($"AdventureTask{taskID}");
    }

    public static int GetRandomTaskID() => 1001;

    public bool IsTaskFinish() => adventureTask?.IsTaskFinish() ?? true;

    public string GetShowTaskString() => adventureTask?.GetShowTaskString() ?? $"ID:{taskID} is error.";

    /// <summary>
    /// Reaches only the task that exists now, so InitAdventureTask has to run first.
    /// </summary>
    public void SetUIUpdateEvent(Action<string>? callback) => adventureTask?.SetUIUpdateEvent(callback);

    public void OnHitted(EntityBase source) => adventureTask?.Event_OnHitted?.Invoke(source);
}
