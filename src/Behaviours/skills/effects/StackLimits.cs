namespace Game.Battle;

/// <summary>Raises the limit of how many doses of a buff act at once, for everybody who has it.</summary>
public abstract class StackLimit([IdOf("Buff_alone")] int buff) : SkillAloneBase
{
    /// <summary>By how much it raises the limit that the buff's row has now.</summary>
    protected abstract int Increase(Buff_alone row);

    protected override void OnInstall()
    {
        if (LocalModelManager.Instance.Buff_alone.GetBeanById(GetBuffID(buff)) is not { } row)
            return;
        var extraCount = Increase(row);
        Hold(sign => row.ModifyOverlapCount(sign * extraCount));
    }
}

/// <summary>Raises the limit of burning to what the item has rolled.</summary>
public sealed class SkillAlone1004200() : StackLimit(buff: 10007000)
{
    private const int MoreTinderSkill = 1004200;

    protected override int Increase(Buff_alone row) => Math.Max(0, (int)RolledNumbers().first - row.OverlapCount);

    protected override void OnInstall()
    {
        // Another skill raises the same limit. When this one goes, that one has to make up for it.
        AtEnd(() => m_Entity.OnSkillAction?.Invoke(MoreTinderSkill));
        base.OnInstall();
    }
}

/// <summary>More doses of poison act at once, and each hurts more.</summary>
public sealed class SkillAlone1004800() : StackLimit(buff: 1005)
{
    protected override int Increase(Buff_alone row) => GetCount(3);

    protected override void OnInstall()
    {
        Publish("hitratio", RolledNumbers().first / 100, fighter: m_Entity);
        base.OnInstall();
    }
}
