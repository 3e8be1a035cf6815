using Game.Save;

namespace Game.Battle;

/// <summary>Gives attributes step by step, and takes them back one by one or all together.</summary>
/// <param name="defaultGlow">The effect that shows while there is a step, unless the skill has an "effectid"; 0 for none.</param>
/// <param name="icon">The icon that counts the steps at the health bar; empty for none.</param>
public abstract class AttributeStacks([IdOf("Fx_fx")] int defaultGlow = 0, string icon = "") : SkillAloneBase
{
    private string[] attributeTexts = [];

    protected int Count { get; private set; }

    /// <summary>The attribute texts that each step gives.</summary>
    protected abstract string[] Texts { get; }

    protected virtual int MaxCount => int.MaxValue;

    protected override void OnInitData() => attributeTexts = Texts;

    protected override void OnInstall() => AtEnd(RemoveAllSteps);

    /// <summary>The text that changes an attribute by as much as the item has rolled.</summary>
    protected string RolledAttribute(string attribute, float defaultValue = 0) =>
        attribute + ValueHelper.ConvertToString(RolledNumbers(defaultValue).first);

    protected void AddStep()
    {
        if (Count >= MaxCount)
            return;
        Count++;
        foreach (var text in attributeTexts)
            GameLogic.ModifyAttributes(m_Entity, text, undo: false, force: true);
        if (icon.Length > 0)
            GameLogic.AddUIBuffEffect(icon);
        ShowCount(Count, MaxCount);
        var glowEffect = GetInt("effectid", defaultGlow);
        if (glowEffect != 0)
            m_Entity.PlayEffect(glowEffect, useMap: false, existingEffect: effect, onLoaded: loaded => effect = loaded);
    }

    protected void RemoveStep()
    {
        if (Count == 0)
            return;
        Count--;
        foreach (var text in attributeTexts)
            GameLogic.ModifyAttributes(m_Entity, text, undo: true, force: true);
        if (icon.Length > 0)
            GameLogic.RemoveUIBuffEffect(icon);
        if (Count > 0)
        {
            ShowCount(Count, MaxCount);
            return;
        }

        HideCount();
        RemoveEffect();
    }

    protected void RemoveAllSteps()
    {
        while (Count > 0)
            RemoveStep();
    }
}

/// <summary>Adds a step whenever the fighter has stood still for a while, and takes all steps back when it walks.</summary>
public abstract class StandingStacks([IdOf("Fx_fx")] int defaultGlow = 0, string icon = "") : AttributeStacks(defaultGlow, icon)
{
    private Sequence? nextGain;

    protected virtual float StepSeconds => 1;

    protected override void OnInstall()
    {
        base.OnInstall();
        On<Action<bool>>(fighter => ref fighter.OnMoveEvent, OnMoveEvent);
        OnMoveEvent(m_Entity.IsMoving());
    }

    private void OnMoveEvent(bool isMoving)
    {
        nextGain?.Kill();
        if (isMoving)
            RemoveAllSteps();
        else
            WaitForNextStep();
    }

    private void WaitForNextStep()
    {
        if (Count < MaxCount)
            nextGain = After(StepSeconds, () =>
            {
                if (!m_Entity.GetIsDead())
                    AddStep();
                WaitForNextStep();
            });
    }
}

/// <summary>Faster shots for each second in which the fighter stands.</summary>
public sealed class SkillAlone1007300() : StandingStacks(defaultGlow: 1000948, "Att_AttackSpeed")
{
    protected override string[] Texts => [RolledAttribute("AttackSpeed% + ", defaultValue: 1)];

    protected override int MaxCount => GetInt("maxCount", 5);

    protected override float StepSeconds => GetFloat("time", 1);
}

/// <summary>Harder hits for each second in which the fighter stands.</summary>
public sealed class SkillAlone1009610 : StandingStacks
{
    protected override string[] Texts => [RolledAttribute("Attack% + ")];

    protected override int MaxCount => GetInt("maxAddCount", 5);
}

/// <summary>Faster steps for some seconds after each kill.</summary>
public sealed class SkillAlone1008800() : AttributeStacks(defaultGlow: 1000945, "Att_MoveSpeed")
{
    protected override string[] Texts => [RolledAttribute("MoveSpeed% + ", defaultValue: 10)];

    protected override int MaxCount => GetInt("maxcount", 5);

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnMonsterDeadAction, _ =>
        {
            if (Count >= MaxCount)
                return;
            AddStep();
            After(GetFloat("time", 5), RemoveStep);
        });
    }
}

/// <summary>Harder hits with each kill, until for some seconds nobody has been killed.</summary>
public sealed class SkillAlone1009602() : AttributeStacks(defaultGlow: 3500169)
{
    private Sequence? expiry;

    protected override string[] Texts => [RolledAttribute("Attack% + ")];

    protected override int MaxCount => GetInt("maxNum", 10);

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.OnKillTarget, dead =>
        {
            if (dead.IsSelf || Count >= MaxCount || !CanHit())
                return;
            AddStep();
            expiry?.Kill();
            expiry = After(GetFloat("holdTime", 10), RemoveAllSteps);
        });
    }
}

/// <summary>
/// Hits make the fighter angry for a while: stronger, but slower. That happens only so often in a room, also when the battle is taken up
/// again there.
/// </summary>
public sealed class SkillAlone1009615() : AttributeStacks(defaultGlow: 3500179)
{
    private const string TimesNote = "SkillAlone1009615_WorkTimes";

    protected override string[] Texts =>
    [
        RolledAttribute("Attack% + "),
        $"MoveSpeed% - {ValueHelper.ConvertToString(GetFloat("speedVal", 15))}",
        $"AttackSpeed% - {ValueHelper.ConvertToString(GetFloat("attackSpeedVal", 20))}",
    ];

    protected override void OnInstall()
    {
        base.OnInstall();
        OnNewRoom(_ => LocalSave.Instance.Notes[TimesNote] = 0);
        On(fighter => ref fighter.OnHitted, (_, _, _) =>
        {
            var times = LocalSave.Instance.Notes[TimesNote];
            if (times >= GetInt("roomWorkTimes", 1))
                return;
            LocalSave.Instance.Notes[TimesNote] = times + 1;
            AddStep();
            After(GetFloat("holdTime", 10), RemoveStep);
        });
    }
}
