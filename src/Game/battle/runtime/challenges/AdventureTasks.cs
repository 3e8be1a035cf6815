/*
 * Counts battle events and turns the count into a text for the screen. Each concrete task puts its
 * handler into one event field in its constructor and leaves the others null. The handler raises
 * the count, then calls UpdateUI, which hands the fresh text to the registered callback.
 */
namespace Game.Battle;

/// <summary>A task for a run. The battle raises its events.</summary>
[Family]
public abstract partial class AdventureTaskBase
{
    public Action? Event_GameFinish;
    public Action<int>? Event_RecoverHP;
    public Action<EntityBase>? Event_OnMiss, Event_OnHitted;
    public Action<EntityBase, int>? Event_OnCrit;

    private Action<string>? onUpdate;

    [ForScripts]
    public bool IsTaskFinish() => _IsTaskFinish();

    /// <summary>
    /// Replaces the former callback; with null the task goes on counting without reporting.
    /// </summary>
    [ForScripts]
    public void SetUIUpdateEvent(Action<string>? callback) => onUpdate = callback;

    public void UpdateUI() => onUpdate?.Invoke(GetShowTaskString());

    public abstract string GetShowTaskString();

    protected virtual bool _IsTaskFinish() => false;
}

/// <summary>Asks for few hits.</summary>
public sealed class AdventureTask1001 : AdventureTaskBase
{
    private const int HittedMaxCount = 3;
    private int hittedCount;

    public AdventureTask1001() => Event_OnHitted = OnHitted;

    public override string GetShowTaskString() => $"受击次数 : {hittedCount}/{HittedMaxCount}";

    /// <summary>
    /// True from the start and lost with the third hit: 2 &lt; 3 holds, 3 &lt; 3 does not.
    /// </summary>
    protected override bool _IsTaskFinish() => hittedCount < HittedMaxCount;

    private void OnHitted(EntityBase source)
    {
        hittedCount++;
        UpdateUI();
    }
}

/// <summary>Asks for critical hits.</summary>
public sealed class AdventureTask1002 : AdventureTaskBase
{
    private const int CritMaxCount = 20;
    private int critCount;

    public AdventureTask1002() => Event_OnCrit = OnCrit;

    public override string GetShowTaskString() => $"暴击次数 : {critCount}/{CritMaxCount}";

    /// <summary>
    /// Turns true with the 20th critical hit and stays so, as the count only grows.
    /// </summary>
    protected override bool _IsTaskFinish() => critCount >= CritMaxCount;

    private void OnCrit(EntityBase source, int hit)
    {
        critCount++;
        UpdateUI();
    }
}
