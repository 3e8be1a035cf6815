namespace Game.Battle;

/// <summary>More of one buff may act at once, on everybody.</summary>
public abstract class StackLimit([IdOf("Buff_alone")] int buff) : SkillAloneBase
{
    /// <summary>How many more may act than the row says now.</summary>
    protected abstract int More(Buff_alone row);

    protected override void OnInstall()
    {
        if (LocalModelManager.Instance.Buff_alone.GetBeanById(GetBuffID(buff)) is not { } row)
            return;
        var more = More(row);
        Hold(sign => row.ModifyOverlapCount(sign * more));
    }
}

/// <summary>Raises the limit of burning to what the item has rolled.</summary>
public sealed class SkillAlone1004200() : StackLimit(10007000)
{
    private const int Told = 1004200;

    protected override int More(Buff_alone row) => Math.Max(0, (int)Rolled().first - row.OverlapCount);

    protected override void OnInstall()
    {
        // Another skill raises the same limit, and looks again what is missing.
        AtEnd(() => m_Entity.OnSkillAction?.Invoke(Told));
        base.OnInstall();
    }
}

/// <summary>More doses of poison act at once, and each hurts more.</summary>
public sealed class SkillAlone1004800() : StackLimit(1005)
{
    protected override int More(Buff_alone row) => GetCount(3);

    protected override void OnInstall()
    {
        Publish("hitratio", Rolled().first / 100, on: m_Entity);
        base.OnInstall();
    }
}
