using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Does things by the clock. Whenever its steps have ended it goes through its list: it calls the monsters that are due, and uses
/// the first skill that is due. When nothing is, it wanders.
/// </summary>
public class AITimer(params AITimer.TimedSkill[] skills) : WordedScript
{
    private const int MinCells = 2, MaxCells = 5;

    // Made only once, since some add it in each frame.
    private Action? clear;

    /// <param name="Info">What it does, how likely that is, and from when on.</param>
    /// <param name="RepeatSeconds">Seconds from one use to the next.</param>
    public sealed record TimedSkill(SkillInfo Info, float RepeatSeconds);

    protected List<TimedSkill> timeUseSkillList { get; } = [];

    /// <summary>The clock of this fighter, in seconds. It decides which entries of the list are due.</summary>
    protected float CountTime { get; set; }

    /// <summary>Whether it may begin something new.</summary>
    protected virtual bool CanChoose => true;

    protected static TimedSkill Skill(int id, float firstSeconds, float repeatSeconds) =>
        new(new(id, SkillType.UseSkill, useRatio: 100, firstSeconds), repeatSeconds);

    protected static TimedSkill Call(int id, float firstSeconds, float repeatSeconds) =>
        new(new(id, SkillType.CreateMonster, useRatio: 100, firstSeconds), repeatSeconds);

    protected override void OnInitOnce() => AddSkill();

    /// <summary>Fills the list of what it does by the clock.</summary>
    protected virtual void AddSkill() => timeUseSkillList.AddRange(skills);

    /// <summary>Adds the steps of a skill; false when it cannot be used now.</summary>
    protected virtual bool UseSkill(int id) => true;

    /// <summary>Calls a monster; true when no other entry of the list may be used in the same round.</summary>
    protected virtual bool CreateMonster([IdOf("Character_Char")] int id)
    {
        var position = FindPlace();
        GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(new() { entityid = id, x = position.X, y = position.Z });
        return false;
    }

    /// <summary>What it does while nothing is due.</summary>
    protected virtual void MoveWhileIdle() => RanMove(800, 1200);

    /// <summary>Wanders for some milliseconds.</summary>
    /// <param name="maxMs">The most of them; -1 for exactly <paramref name="minMs"/>.</param>
    protected void RanMove(int minMs, int maxMs) => AddAction(new AIMove1002(m_Entity, minMs, maxMs, range: 0));

    /// <summary>Called in each frame, before it looks at its list.</summary>
    protected virtual void OnTick()
    {
    }

    /// <summary>Sets when an entry that has been used is due again.</summary>
    protected virtual void SetPause(TimedSkill usedSkill)
    {
        var pause = usedSkill.Info.CD;
        usedSkill.Info.UpdateNextUseTime(CountTime + (pause > 0 ? pause : usedSkill.RepeatSeconds));
    }

    /// <summary>A free place beside it.</summary>
    protected Vector3 FindPlace(int minCells = MinCells, int maxCells = MaxCells)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, minCells, maxCells, out var x, out var z, autoAddRange: true);
        return new(x, 0, z);
    }

    /// <summary>How many of a kind live in the room.</summary>
    protected static int GetCreateMonsterNum(int charID)
    {
        var count = 0;
        foreach (var entity in GameLogic.Release.Entity.m_EntityList)
            if (entity.IsAlive() && entity.GetCurCharID() == charID)
                count++;
        return count;
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive() || !m_Entity.SceneObject.ActiveInHierarchy)
            return;
        OnTick();
        if (CanChoose && AllActionComplete())
        {
            ActionClear();
            if (!Choose())
                MoveWhileIdle();
            if (GetActionCount() > 0)
                AddActionDelegate(clear ??= ActionClear);
        }

        CountTime += delta;
    }

    /// <summary>Uses the entries that are due; false when none is.</summary>
    protected virtual bool Choose()
    {
        var hasUsed = false;
        for (var i = 0; i < timeUseSkillList.Count; i++)
        {
            var entry = timeUseSkillList[i];
            if (CountTime < entry.Info.NextUseTime || IsPassedOver(entry.Info))
                continue;
            var id = entry.Info.GetUseIDByRatio();
            var isCall = entry.Info.Type == SkillType.CreateMonster;
            var isRoundOver = isCall ? CreateMonster(id) : UseSkill(id);
            var isUsed = isCall || isRoundOver;
            if (isUsed)
                SetPause(entry);
            hasUsed |= isUsed;
            if (isRoundOver)
                break;
        }

        return hasUsed;
    }

    private static bool IsPassedOver(SkillInfo info) => info.UseRatio < 100 && GetRatioIntResult(info.UseRatio);
}
